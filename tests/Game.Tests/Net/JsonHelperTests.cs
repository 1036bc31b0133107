/*
 * Pins down how JsonHelper turns loose JSON into typed values: single values by key, lists,
 * dictionaries and whole records. Much turns on the difference between a missing key, a null and a
 * value of the wrong kind, which the methods treat in different ways. Record and SelfReading are
 * the targets for binding by field name and for types that read themselves.
 */
using System.Text.Json.Nodes;
using Hotfix;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Net;

public class JsonHelperTests
{
    /// <summary>
    /// A missing key and a null both give the default 7. Halves round to the even number, so 2.5
    /// becomes 2 and 3.5 becomes 4.
    /// </summary>
    [Theory]
    [InlineData("""{}""", 7)]
    [InlineData("""{"delta":null}""", 7)]
    [InlineData("""{"delta":12}""", 12)]
    [InlineData("""{"delta":12.0}""", 12)]
    [InlineData("""{"delta":" 12 "}""", 12)]
    [InlineData("""{"delta":2.5}""", 2)]
    [InlineData("""{"delta":3.5}""", 4)]
    [InlineData("""{"delta":true}""", 1)]
    public void A_whole_number_is_read_by_key(string json, int expected) =>
        Assert.Equal(expected, JsonHelper.Parse("delta", 7, Json(json)));

    /// <summary>
    /// 3000000000 exceeds the int maximum of 2147483647. A fraction is refused in a text though it
    /// is rounded in a number.
    /// </summary>
    [Theory]
    [InlineData("3000000000")]
    [InlineData("\"12.5\"")]
    [InlineData("\"many\"")]
    [InlineData("{}")]
    [InlineData("[1]")]
    public void What_is_no_whole_number_is_refused(string value) =>
        Assert.Throws<JsonBindingException>(() => JsonHelper.Parse("delta", 7, Json($$"""{"delta":{{value}}}""")));

    /// <summary>
    /// The value is 2^53 + 1, which a double cannot hold; a detour through one would end in 992.
    /// </summary>
    [Fact]
    public void Large_numbers_stay_exact() =>
        Assert.Equal(9007199254740993L, JsonHelper.Parse("chips", 0L, Json("""{"chips":9007199254740993}""")));

    [Theory]
    [InlineData("5", "5")]
    [InlineData("true", "True")]
    [InlineData("0.1", "0.1")]
    public void Texts_accept_plain_values(string value, string expected) =>
        Assert.Equal(expected, JsonHelper.Parse("id", "", Json($$"""{"id":{{value}}}""")));

    /// <summary>
    /// The default passed in is the opposite of the expected flag, so falling back to it would fail
    /// the test.
    /// </summary>
    [Theory]
    [InlineData("2.5", true)]
    [InlineData("\"TRUE\"", true)]
    [InlineData("0", false)]
    public void Flags_accept_numbers_and_words(string value, bool expected) =>
        Assert.Equal(expected, JsonHelper.Parse("on", !expected, Json($$"""{"on":{{value}}}""")));

    [Fact]
    public void Lists_tell_missing_from_empty()
    {
        // A null entry takes the default -1, a null list becomes empty and a missing key gives
        // null. In a nested list a null row stays null, and a row that is no list becomes empty.
        var json = Json("""{"rates":[1,null,"3"],"none":null,"grid":[[1],null,5]}""");
        Assert.Equal([1, -1, 3], JsonHelper.ParseList("rates", -1, json)!);
        Assert.Empty(JsonHelper.ParseList("none", -1, json)!);
        Assert.Null(JsonHelper.ParseList("gone", -1, json));
        Assert.Equal([[1], null, []], JsonHelper.ParseListList("grid", 0, json)!);
    }

    [Fact]
    public void Dictionaries_keep_the_order_of_the_text()
    {
        var json = Json("""{"map":{"b":2,"a":null},"wrong":4}""");
        // A null value becomes the default 0; what is no dictionary gives an empty one.
        Assert.Equal([new("b", 2), new("a", 0)], JsonHelper.ParseDict("map", 0, json)!);
        Assert.Empty(JsonHelper.ParseDict("wrong", 0, json)!);
        Assert.Null(JsonHelper.ParseDict("gone", 0, json));
    }

    [Fact]
    public void A_record_that_reads_itself_gets_its_part_even_when_that_is_null()
    {
        var json = Json("""{"own":{"x":1},"none":null}""");
        Assert.Equal("""{"x":1}""", JsonHelper.Parse<SelfReading?>("own", null, json)!.given);
        Assert.Equal("null", JsonHelper.Parse<SelfReading?>("none", null, json)!.given);
        Assert.Null(JsonHelper.Parse<SelfReading?>("gone", null, json));
    }

    [Fact]
    public void A_record_is_filled_by_its_field_names()
    {
        // Names match by case, so Name does not touch name, and 9 is kept though Kind has no such
        // member. An empty list is stored as null, while a missing one leaves the initial value.
        var record = JsonHelper.ResolveEntity<Record>(Json("""
            {"chips":5,"Name":"no","name":12,"kind":"Second","odd":9,"inner":{"chips":7},"list":[],"groups":[[1,2],[3]],
             "records":{"1":{"chips":8}},"unknown":{}}
            """));
        Assert.Equal((5L, "12", Kind.Second, (Kind)9), (record.chips, record.name, record.kind, record.odd));
        Assert.Equal(7, record.inner!.chips);
        Assert.Null(record.list);
        Assert.Equal([4], record.kept!);
        Assert.Equal([[1, 2], [3]], record.groups!);
        Assert.Equal(8, record.records!["1"].chips);
    }

    /// <summary>
    /// The message starts with the path to the field, one step for each level: chips inside inner
    /// inside inner gives three.
    /// </summary>
    [Theory]
    [InlineData("""{"chips":null}""", "Record.chips")]
    [InlineData("""{"kind":"second"}""", "Record.kind")]
    [InlineData("""{"inner":null}""", "Record.inner")]
    [InlineData("""{"records":null}""", "Record.records")]
    [InlineData("""{"inner":{"inner":{"chips":[]}}}""", "Record.inner: Record.inner: Record.chips")]
    public void A_record_refuses_what_does_not_fit_and_says_where(string json, string where)
    {
        var error = Assert.Throws<JsonBindingException>(() => JsonHelper.ResolveEntity<Record>(Json(json)));
        Assert.StartsWith(where, error.Message);
    }

    [Fact]
    public void Null_is_fine_for_texts_and_lists()
    {
        var record = new Record { name = "old", list = [1] };
        JsonHelper.ResolveEntity(record, Json("""{"name":null,"list":null}"""));
        Assert.Null(record.name);
        Assert.Null(record.list);
    }

    public enum Kind { First, Second }

    public sealed class Record
    {
        public long chips;
        public string? name;
        public Kind kind;
        public Kind odd;
        public Record? inner;
        public List<int>? list = [1];
        public List<int>? kept = [4];
        public List<List<int>>? groups;
        public Dictionary<string, Record>? records;
    }

    sealed class SelfReading : IJsonParseable
    {
        public string given = "";

        /// <summary>
        /// A null part still arrives here and is noted as the word null, which tells it from a
        /// missing key, where no object is made.
        /// </summary>
        public void Parse(JsonNode? jsonObject) => given = jsonObject?.ToJsonString() ?? "null";
    }
}
