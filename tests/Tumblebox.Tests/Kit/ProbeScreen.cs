namespace Tumblebox.Tests;

/// <summary>A screen that writes down what happens to it.</summary>
public sealed class ProbeScreen : Screen
{
    public static List<string> diary { get; } = [];

    public bool staysWhenLeft { get; set; }

    public override bool OnBackNavigation() => !staysWhenLeft;

    protected override void OnInit() => diary.Add($"{name} made");
    protected override void OnShow(Dictionary<string, object?>? param) => diary.Add($"{name} shown {GetParam(param, "number", 0)}");
    protected override void OnHide() => diary.Add($"{name} hidden");
}
