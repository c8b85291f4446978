using System.Collections;

namespace Tumblebox.Services;

/// <summary>
/// Where a phone keeps copies of its games' data. Here it is a file beside the player's folder, so that it outlives that one; two folders
/// share it when their service settings name the same "cloudFolder".
/// </summary>
public static class CloudStore
{
    public enum AccountStatus { UNDETERMINED, AVAILABLE, RESTRICTED, NO_ACCOUNT }

    const string FILE_NAME = "saved-games.json";

    /// <summary>Counts what was written to the cloud, and on a device how much of that it has seen.</summary>
    const string REVISION = "revision";

    /// <summary>There is something on a device that the cloud hasn't taken yet.</summary>
    const string CHANGED = "changed";

    static JsonNode? m_cloud;
    static JsonFile? m_cache;

    public static bool isAvailable => ServiceSettings.cloudAccount != AccountStatus.RESTRICTED;

    /// <summary>Unknown until the cloud has answered once.</summary>
    public static AccountStatus accountStatus { get; private set; }

    static string cloudPath => Path.Combine(ServiceSettings.cloudFolder, FILE_NAME);

    static JsonFile cache => m_cache ??= new(Path.Combine(Folders.persistent, "cloud.json"));

    /// <summary>
    /// Signs in where that is due, and brings both sides together: what was set here goes up, unless another device has written something
    /// that this one doesn't know yet. Then both copies stay, each on its side, for the game to choose from.
    /// </summary>
    public static IEnumerator Synchronize(Action<bool> callback)
    {
        var call = new ServiceCall("cloudStore");
        yield return call;
        var hasSucceeded = call.hasSucceeded && SignIn() && Exchange();
        callback(hasSucceeded);
    }

    public static void SignOut() => accountStatus = AccountStatus.UNDETERMINED;

    public static void Set(string key, byte[] value)
    {
        cache.content[key] = Convert.ToBase64String(value);
        cache.content[CHANGED] = true;
        cache.Save();
    }

    public static void Remove(string key)
    {
        cache.content.Remove(key);
        cache.content[CHANGED] = true;
        // What a player wants gone goes, whoever wrote it last.
        cache.content[REVISION] = long.MaxValue;
        cache.Save(isForgetting: true);
    }

    /// <summary>As the cloud last said; empty without one.</summary>
    public static byte[] GetFromCloud(string key) => Decode(m_cloud, key);

    /// <summary>As this device last had it.</summary>
    public static byte[] GetFromCache(string key) => Decode(cache.content, key);

    static bool SignIn()
    {
        accountStatus = ServiceSettings.cloudAccount;
        return accountStatus == AccountStatus.AVAILABLE;
    }

    static bool Exchange()
    {
        var (cloud, own) = (new JsonFile(cloudPath), cache.content);
        if (cloud.isOutOfReach)
            return false;
        var (known, latest) = (own[REVISION].asLong, cloud.content[REVISION].asLong);
        if (own[CHANGED].asBool && known >= latest)
        {
            var isForgetting = known == long.MaxValue;
            own.Remove(CHANGED);
            own[REVISION] = latest + 1;
            cloud.content = JsonNode.Parse(own.ToString());
            if (!cloud.Save(isForgetting))
            {
                own[CHANGED] = true;
                own[REVISION] = known;
                return false;
            }
            cache.Save(isForgetting);
        }
        else if (known != latest)
        {
            own.Remove(CHANGED);
            own[REVISION] = latest;
            cache.Save();
        }
        m_cloud = cloud.content;
        return true;
    }

    static byte[] Decode(JsonNode? store, string key)
    {
        try
        {
            return Convert.FromBase64String(store?[key].asString ?? "");
        }
        catch (FormatException)
        {
            return [];
        }
    }
}
