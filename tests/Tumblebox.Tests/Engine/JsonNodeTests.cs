/*
 * Checks how JSON values are built, written, parsed and converted. Most tests write or parse a
 * text and compare it with exact output or with the number read back, so a change to layout or
 * rounding shows here at once.
 */
using System.Text.Json;

namespace Tumblebox.Tests;

public class JsonNodeTests
{
    [Fact]
    public void TextKeepsTheOrderOfMembersAndTheExactLayout()
    {
        var json = JsonNode.NewObject();
        json["zebra"] = 1;
        json["apple"] = JsonNode.NewArray([true, 0.1f, JsonNode.none]);
        json["empty"] = JsonNode.NewObject();
        json["text"] = "a \"b\"\n\u0001é";
        // Assigning an existing member replaces its value but keeps its place, so zebra is still
        // written first.
        json["zebra"] = 9876543210;

        Assert.Equal("""{"zebra":9876543210,"apple":[true,0.1,null],"empty":{},"text":"a \"b\"\n\u0001é"}""", json.ToString());
        Assert.Equal(
            "{\n    \"zebra\" : 9876543210,\n    \"apple\" : [\n        true,\n        0.1,\n        null\n    ],\n"
            + "    \"empty\" : {\n    },\n    \"text\" : \"a \\\"b\\\"\\n\\u0001é\"\n}", json.ToString(true));
        Assert.Equal(json.ToString(), JsonNode.Parse(json.ToString(true)).ToString());
    }

    [Fact]
    public void AbsentMembersReadAsNothingHoweverDeep()
    {
        var json = JsonNode.Parse("""{"a": null, "b": {"c": [1]}}""");
        // A member that holds null reads as absent, yet Has tells it from one that is missing.
        Assert.True(json["a"].isAbsent && json.Has("a"));
        Assert.True(json["x"]["y"][3].isAbsent);
        Assert.Equal((0, "", false), (json["x"].asInt, json["b"]["c"][1].asString, json["x"].asBool));
        Assert.Equal(1, json["b"]["c"][0].asInt);
    }

    /// <summary>
    /// Fractions are cut towards zero, texts are trimmed and read with a decimal point, what is no
    /// number gives 0, and a number too large for an int stops at its maximum.
    /// </summary>
    [Theory]
    [InlineData("2.9", 2, 2.9)]
    [InlineData("-2.9", -2, -2.9)]
    [InlineData("\" 1e3 \"", 1000, 1000)]
    [InlineData("\"1,5\"", 0, 0)]
    [InlineData("\"NaN\"", 0, 0)]
    [InlineData("true", 0, 0)]
    [InlineData("3000000000", int.MaxValue, 3e9)]
    public void EverythingHasANumber(string text, int whole, double number)
    {
        var json = JsonNode.Parse(text);
        Assert.Equal((whole, number), (json.asInt, json.asDouble));
    }

    [Fact]
    public void NumbersSurviveBeingWritten()
    {
        Assert.Equal(long.MaxValue, JsonNode.Parse(new JsonNode(long.MaxValue).ToString()).asLong);
        foreach (var value in new[] { 0.1f, 1f / 3, float.MaxValue, 1.401298e-45f, 16777216f })
            Assert.Equal(value, JsonNode.Parse(new JsonNode(value).ToString()).asFloat);
        // JSON has no form for these values, so they are written as 0.
        Assert.Equal("[0,0]", JsonNode.NewArray([float.NaN, double.PositiveInfinity]).ToString());
    }

    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":")]
    [InlineData("{} {}")]
    [InlineData("\"\\ud800\"")]
    public void DamagedTextsAreRefused(string text) => Assert.ThrowsAny<JsonException>(() => JsonNode.Parse(text));

    [Fact]
    public void EndlessNestingIsRefused()
    {
        Assert.ThrowsAny<JsonException>(() => JsonNode.Parse(new string('[', 100_000)));
        // A leading byte order mark, comments and a trailing comma are accepted, and the comma
        // adds no element.
        Assert.Equal(1, JsonNode.Parse("\uFEFF[1, /* one */ ]").count);
    }
}
