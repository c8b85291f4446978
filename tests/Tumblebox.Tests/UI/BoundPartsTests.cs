using System.Reflection;

namespace Tumblebox.Tests;

/// <summary>Code finds the parts of its templates by name: one that was renamed would only be missed when a player gets there.</summary>
public sealed class BoundPartsTests
{
    [Fact]
    public void EveryScreenAndPopupHasThePartsThatItsCodeAsksFor()
    {
        using var game = new LevelGame(hasPlainToys: false);
        var views = new List<View>();
        foreach (var (name, _) in JSONUtils.LoadResource("JSON/UI/Screens.json")["screens"].members)
        {
            ScreenManager.CreateScreen(name);
            views.Add(ScreenManager.GetScreen(name)!);
        }
        foreach (var (name, _) in JSONUtils.LoadResource("JSON/UI/Popups.json")["popups"].members)
        {
            PopupManager.CreatePopup(name);
            views.Add(PopupManager.GetPopup(name)!);
        }
        Assert.Empty(views.SelectMany(FindMissing));
        Assert.Empty(game.host.errors);
    }

    static IEnumerable<string> FindMissing(View view) =>
        from field in view.GetType().GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where field.FieldType.IsSubclassOf(typeof(EngineObject)) && new NullabilityInfoContext().Create(field).ReadState == NullabilityState.NotNull
        where (EngineObject?)field.GetValue(view) == null
        select $"{view.name}: {field.Name}";
}
