using System.Collections.Frozen;

namespace Tumblebox.Services;

/// <summary>
/// Asks for consent where the law wants it, with a form of its own, and notes for everybody on the device to which purposes the player has agreed.
/// </summary>
public static class ConsentService
{
    public enum Status { UNKNOWN, NOT_REQUIRED, REQUIRED, OBTAINED }

    /// <summary>In the preferences: a digit for each purpose, 1 for those that the player has agreed to.</summary>
    public const string PURPOSES_KEY = "IABTCF_PurposeConsents";

    const string SERVICE = "consent";
    const string STATUS_KEY = "consentStatus";

    static readonly FrozenSet<string> COUNTRIES =
        "AT BE BG HR CY CZ DE DK EE ES FI FR GR HU IE IS IT LI LT LU LV MT NL NO PL PT RO SE SI SK GB CH".Split(' ').ToFrozenSet();

    public static Status status
    {
        get => (Status)Preferences.GetInt(STATUS_KEY);
        private set
        {
            Preferences.Set(STATUS_KEY, (int)value);
            Preferences.Save();
        }
    }

    /// <summary>Finds out whether this player must be asked. Answers on another thread, with an error when it can't tell.</summary>
    public static void RequestUpdate(bool isUnderAgeOfConsent, Action<string?> onUpdated) => Courier.Ask(SERVICE, hasSucceeded =>
    {
        if (hasSucceeded && status != Status.OBTAINED)
            status = COUNTRIES.Contains(Device.country) ? Status.REQUIRED : Status.NOT_REQUIRED;
        onUpdated(hasSucceeded ? null : "The service can't be reached.");
    });

    /// <param name="onDismissed">Called on another thread; with an error when there was no form to be had.</param>
    public static void LoadAndShowFormIfRequired(Action<string?> onDismissed)
    {
        if (status == Status.REQUIRED)
            ShowPrivacyOptions(onDismissed);
        else
            ForeignThread.Call(() => onDismissed(null));
    }

    /// <summary>Lets the player change an earlier choice.</summary>
    public static void ShowPrivacyOptions(Action<string?> onDismissed)
    {
        if (ServiceSettings.GetNetworkCondition(SERVICE) is ServiceCondition.OFFLINE or ServiceCondition.FAILING)
        {
            ForeignThread.Call(() => onDismissed("The form can't be loaded."));
            return;
        }
        ConsentForm.Show(Preferences.GetString(PURPOSES_KEY), purposes =>
        {
            Preferences.Set(PURPOSES_KEY, purposes);
            status = Status.OBTAINED;
            ForeignThread.Call(() => onDismissed(null));
        });
    }

    /// <summary>As if the player had never been asked.</summary>
    public static void Reset()
    {
        Preferences.Delete(PURPOSES_KEY);
        status = Status.UNKNOWN;
    }
}
