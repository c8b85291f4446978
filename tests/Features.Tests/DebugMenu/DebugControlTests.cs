using System.Globalization;

namespace Tumblebox.Tests;

public sealed class DebugControlTests : ViewsFixture
{
    readonly Transform m_page = new SceneObject("Page", onCanvas: true).transform;

    static void Type(Component row, string text, string field = "InputField")
    {
        var input = row.sceneObject.FindChild(field)!.Get<TextField>()!;
        input.Focus();
        input.text = text;
        input.Leave();
    }

    [Theory]
    [InlineData("5000", 999)]
    [InlineData("-3", 0)]
    [InlineData("42", 42)]
    [InlineData("abc", 15)]
    public void ATypedNumberStaysInItsRange(string typed, int expected)
    {
        var value = 15;
        Type(DebugValueControl.Create(m_page, "Coins", () => value, v => value = v, null, 0, 999), typed);
        Assert.Equal(expected, value);
    }

    [Theory]
    [InlineData(5, "43", 45)]
    [InlineData(5, "42", 40)]
    [InlineData(2, "5", 4)]
    [InlineData(2, "7", 8)]
    public void ASliderWithStepsTakesTheNearest(int step, string typed, int expected)
    {
        var value = 0;
        Type(DebugIntSliderControl.Create(m_page, "Count", () => value, v => value = v, 0, 100, step, true, true), typed);
        Assert.Equal(expected, value);
    }

    [Theory]
    [InlineData(1, "0.50")]
    [InlineData(500, "0.5")]
    [InlineData(5000, "0")]
    public void WhatASliderHasWrittenReadsBackTheSameWhereverOneLives(float max, string shown)
    {
        var before = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = ",", NumberGroupSeparator = "." } };
        try
        {
            var value = 0.5f;
            var row = DebugFloatSliderControl.Create(m_page, "Average", () => value, v => value = v, 0, max, true, true);
            var text = row.GetInChildren<TextField>()!.text;
            Assert.Equal(shown, text);
            Type(row, text);
            Assert.Equal(float.Parse(shown, CultureInfo.InvariantCulture), value);
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void OneTapOnAChoiceIsHeardOnceAndTheChosenOneStaysChosen()
    {
        var heard = new List<object?>();
        object? value = "a";
        var row = DebugToggleGroupControl.Create(m_page, ["A", "B"], ["a", "b"], () => value, v => heard.Add(value = v), true, true);
        Tap("B");
        Tap("B");
        Assert.Equal(["b", "b"], heard);
        Assert.Equal("b", row.GetSelectedData());

        void Tap(string toggle) => ((IPointerClick)row.sceneObject.FindChild(toggle)!.Get<Toggle>()!).PointerClick(new());
    }

    [Fact]
    public void ADateKnowsHowLongMonthsAreAndCanBeNone()
    {
        var date = new DateTime(2026, 1, 31);
        var row = DebugDateTimeControl.Create(m_page, "Shown", () => date, d => date = d);
        row.sceneObject.FindChild("MonthIncrementButton")!.Get<RepeatingButton>()!.PointerDown(new());
        Assert.Equal(new(2026, 2, 28), date);
        row.sceneObject.FindChild("ResetButton")!.Get<Button>()!.Click();
        Assert.Equal(default, date);
        row.sceneObject.FindChild("SetButton")!.Get<Button>()!.Click();
        Assert.Equal(Clock.now.Date, date.Date);
    }
}
