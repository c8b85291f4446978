namespace Tumblebox.Endurance;

/// <summary>How long the slow tests go on. CI tries everything; a fifth finds most faults while one works, and doesn't hold up the other tests.</summary>
static class Thoroughness
{
    const string VARIABLE = "TUMBLEBOX_TESTS";

    public static int Of(int count) => Environment.GetEnvironmentVariable(VARIABLE) == "all" ? count : count / 5;
}
