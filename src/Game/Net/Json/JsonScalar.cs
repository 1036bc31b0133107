/*
 * Turns one JSON value into the string, enum member, number or boolean that JsonHelper asks for.
 * Read first unwraps the node to a plain value; Convert then sends enums and strings through
 * ToText and hands the rest to ChangeType. Objects, arrays and values that don't fit the type,
 * such as 300 for a byte, end in a JsonBindingException.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Converts single JSON values. Whole numbers never pass through floating point.</summary>
static class JsonScalar
{
    public static object Convert(JsonNode node, Type type)
    {
        if (node is not JsonValue json)
            throw new JsonBindingException($"{node.GetValueKind()} can't be read as {type.Name}");
        object value = Read(json);
        try
        {
            if (type.IsEnum)
                return ToMember(ToText(value), type);
            return type == typeof(string)
                ? ToText(value)
                : System.Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException or ArgumentException)
        {
            throw new JsonBindingException($"'{ToText(value)}' can't be read as {type.Name}", exception);
        }
    }

    static object Read(JsonValue json)
    {
        object value = json.GetValue<object>();
        if (value is not JsonElement element)
            return value;
        // The order of the cases matters: 9007199254740993 fits a long and stays exact, while a
        // double would round it to 9007199254740992. Only fractions, exponents and numbers beyond
        // a long become doubles.
        return element.ValueKind switch
        {
            JsonValueKind.String => element.GetString()!,
            JsonValueKind.Number when element.TryGetInt64(out long whole) => whole,
            JsonValueKind.Number => element.GetDouble(),
            _ => element.GetBoolean(),
        };
    }

    static string ToText(object value) => value is double number
        ? number.ToString("G15", CultureInfo.InvariantCulture)
        : System.Convert.ToString(value, CultureInfo.InvariantCulture)!;

    static object ToMember(string text, Type type)
    {
        // Enum.Parse would combine the members of a comma-separated list into one value. Digits
        // are accepted as well as names, so "2" and "FACEBOOK" give the same AccountType.
        if (text.Contains(','))
            throw new FormatException("One member at a time.");
        return Enum.Parse(type, text);
    }
}
