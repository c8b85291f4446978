namespace Tumblebox.Tests;

public class JSONUtilsTests
{
    enum Sample { NONE, SUPER_HINT, GROUP_1, IN_OUT_QUADRATIC, PICTURE_ITEMS }

    [Theory]
    [InlineData("2024-01-15", "2024-01-15T00:00:00")]
    [InlineData("2024/01/15 10:30", "2024-01-15T10:30:00")]
    [InlineData(" 20240115103000 ", "2024-01-15T10:30:00")]
    [InlineData("2024-01-15T10:30:00", null)]
    [InlineData("20240230", null)]
    [InlineData("", null)]
    public void DatesAreReadInThreeLengths(string text, string? expected)
    {
        var fallback = new DateTime(1999, 1, 1);
        var date = JSONUtils.DecodeDate(text, fallback);
        Assert.Equal(expected == null ? fallback : DateTime.Parse(expected), date);
        Assert.Equal(date, JSONUtils.DecodeDate(JSONUtils.EncodeDate(date)));
    }

    [Fact]
    public void TimesCountInSeconds()
    {
        Assert.Equal(JSONUtils.EPOCH, JSONUtils.DecodeTimestamp("letters"));
        Assert.Equal(DateTimeKind.Utc, JSONUtils.DecodeTimestamp(1.5).Kind);
        Assert.Equal(DateTime.MaxValue, JSONUtils.DecodeTimestamp(1e18, DateTime.MaxValue));
        Assert.Equal(DateTime.MaxValue, JSONUtils.DecodeTimestamp("", DateTime.MaxValue));
        Assert.Equal(TimeSpan.FromSeconds(90.25), JSONUtils.DecodeTimeSpan(JSONUtils.EncodeTimeSpan(TimeSpan.FromSeconds(90.25))));
        Assert.Equal(TimeSpan.FromDays(1), JSONUtils.DecodeTimeSpan(1e300, TimeSpan.FromDays(1)));
    }

    [Fact]
    public void VectorsAndColoursAreTextsOfRoundedNumbers()
    {
        Assert.Equal("1.2346,2,-3.5", JSONUtils.EncodeVector3(new(1.23456f, 2, -3.5f)).asString);
        Assert.Equal("0,1.234568E+07", JSONUtils.EncodeVector2(new(-0.00001f, 12345678)).asString);
        Assert.Equal("270,180,0", JSONUtils.EncodeQuaternion(Maths.Euler(-90, 180, 0)).asString);
        Assert.Equal(Vector3.One, JSONUtils.DecodeVector3("1,2", Vector3.One));
        Assert.Throws<FormatException>(() => JSONUtils.DecodeVector3("1,x,3"));
        Assert.Throws<FormatException>(() => JSONUtils.DecodeVector3("1,NaN,3"));
        Assert.Throws<FormatException>(() => JSONUtils.DecodeVector2Int("1,3000000000"));
        Assert.Equal(new Color(1, 0.5f, 0, 1), JSONUtils.DecodeColor("1,0.5,0"));
        Assert.Equal(new Color32(255, 128, 0), JSONUtils.DecodeColor32("255,128,0"));
        Assert.Equal(new Color32(255, 128, 0), JSONUtils.DecodeColor32("#ff8000"));
        Assert.Equal(new Color32(1, 2, 3), JSONUtils.DecodeColor32("256,0,0", new(1, 2, 3)));
        Assert.Equal(Quaternion.Identity, JSONUtils.DecodeQuaternion(JsonNode.absent));
    }

    [Fact]
    public void NamesOfEnumerationsComeBack()
    {
        foreach (var value in Enum.GetValues<Sample>())
            Assert.Equal(value, JSONUtils.KeyToEnum<Sample>(JSONUtils.EnumToKey(value)));
        Assert.Equal("pictureItems", JSONUtils.EnumToKey(Sample.PICTURE_ITEMS));
        Assert.Equal(Sample.IN_OUT_QUADRATIC, JSONUtils.DecodeEnum<Sample>("InOutQuadratic"));
        Assert.Equal(Sample.NONE, JSONUtils.DecodeEnum<Sample>("IN_OUT_QUADRATIC"));
        Assert.Equal(Sample.GROUP_1, JSONUtils.DecodeEnum<Sample>(2));
        Assert.Throws<ArgumentException>(() => JSONUtils.KeyToEnum<Sample>("nobody"));
    }

    [Fact]
    public void PlainValuesGoBothWays()
    {
        const string TEXT = """{"b":[1,2.5,"x",true,null],"a":{"big":5000000000}}""";
        var plain = JSONUtils.ToDictionary(JsonNode.Parse(TEXT))!;
        Assert.Equal(["b", "a"], plain.Keys);
        Assert.Equal(new object?[] { 1, 2.5, "x", true, null }, (object?[])plain["b"]!);
        Assert.Equal(5000000000L, ((Dictionary<string, object?>)plain["a"]!)["big"]);
        Assert.Equal("[1,2]", JSONUtils.GetJSON(new[] { 1, 2 }).ToString());
        Assert.Equal("\"1.5\"", JSONUtils.GetJSON(1.5m).ToString());
    }
}
