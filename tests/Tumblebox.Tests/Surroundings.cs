using System.Runtime.CompilerServices;

namespace Tumblebox.Tests;

/// <summary>Every machine that runs the tests stands in a country where nobody is asked about advertisements before they can play.</summary>
static class Surroundings
{
    [ModuleInitializer]
    internal static void SetUp() => Environment.SetEnvironmentVariable("LC_ALL", "en_US.UTF-8");
}
