/*
 * Reads JSON objects into records by reflection. The public generic methods lead to their
 * Type-based counterparts, and these to Resolve, which picks the reader for a list, dictionary,
 * record or scalar and calls back into them for nested values. Fill walks the fields of one record
 * and puts the field's name in front of an error at each level. The one shared state is the cache
 * of field lists.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// Fills records whose public field names are the keys. These readers are strict: a null where a number, a
/// dictionary or a record belongs is an error. Absent keys leave what the constructor gave, and an empty array reads
/// as no list at all.
/// </summary>
public static partial class JsonHelper
{
    /// <summary>
    /// Reflection runs once per type. The dictionary is concurrent because records may be read on
    /// more than one thread.
    /// </summary>
    static readonly ConcurrentDictionary<Type, FieldInfo[]> fieldsOfTypes = new();

    public static T ResolveEntity<T>(JsonObject? jsonObject) => (T)ResolveEntity(typeof(T), jsonObject);

    /// <summary>
    /// An absent key gives the default. A key whose value isn't an object passes null on, which
    /// fails as a missing object if the record has fields.
    /// </summary>
    public static T? ResolveEntity<T>(string key, JsonObject? jsonObject) =>
        TryFind(jsonObject, key, out var member) ? ResolveEntity<T>(member as JsonObject) : default;

    public static object ResolveEntity(Type entityType, JsonObject? jsonObject)
    {
        object entity = CreateInstance(entityType);
        Fill(entity, jsonObject);
        return entity;
    }

    /// <summary>Fills a record that exists already.</summary>
    public static void ResolveEntity<T>(T entity, JsonObject? jsonObject) where T : class => Fill(entity, jsonObject);

    public static List<T>? ResolveEntityList<T>(JsonArray? jsonArray) =>
        (List<T>?)ResolveEntityList(typeof(List<T>), typeof(T), jsonArray);

    /// <summary>
    /// A value that isn't an array gives null, just like an absent key.
    /// </summary>
    public static List<T>? ResolveEntityList<T>(string key, JsonObject? jsonObject) =>
        TryFind(jsonObject, key, out var member) ? ResolveEntityList<T>(member as JsonArray) : null;

    public static IList? ResolveEntityList(Type listType, Type itemType, JsonArray? jsonArray)
    {
        if (itemType == typeof(string) || itemType.IsEnum)
            throw new JsonBindingException($"Lists of {itemType.Name} are not part of the server's language");
        if (jsonArray == null || jsonArray.Count == 0)
            return null;
        var list = (IList)CreateInstance(listType);
        // One unreadable item fails the whole list; no shortened list is returned.
        foreach (var item in jsonArray)
            list.Add(Resolve(itemType, item));
        return list;
    }

    public static Dictionary<string, T> ResolveEntityDict<T>(JsonObject? jsonObject) =>
        (Dictionary<string, T>)ResolveEntityDict(typeof(Dictionary<string, T>), typeof(T), jsonObject);

    public static Dictionary<string, T>? ResolveEntityDict<T>(string key, JsonObject? jsonObject) =>
        TryFind(jsonObject, key, out var member) ? ResolveEntityDict<T>(member as JsonObject) : null;

    /// <summary>
    /// Unlike a list, a missing dictionary is an error, while an empty object gives an empty
    /// dictionary.
    /// </summary>
    public static IDictionary ResolveEntityDict(Type dictType, Type valueType, JsonObject? jsonObject)
    {
        var entries = (IDictionary)CreateInstance(dictType);
        if (jsonObject == null)
            throw new JsonBindingException("an object is missing");
        foreach (var (name, value) in jsonObject)
            entries[name] = Resolve(valueType, value);
        return entries;
    }

    /// <summary>
    /// Needs a constructor without parameters. A struct comes back boxed, so it can be filled in
    /// place.
    /// </summary>
    public static object CreateInstance(Type instanceType) => Activator.CreateInstance(instanceType)!;

    public static Type GetListItemType(Type listType) => listType.GetGenericArguments()[0];

    public static Type GetDictItemType(Type dictType) => dictType.GetGenericArguments()[1];

    static void Fill(object entity, JsonObject? json)
    {
        foreach (var field in FieldsOf(entity.GetType()))
        {
            try
            {
                // Checked inside the loop, so the message names the record's first field, and a
                // record without public fields accepts null.
                if (json == null)
                    throw new JsonBindingException("an object is missing");
                if (json.TryGetPropertyValue(field.Name, out var value))
                    FillField(entity, field, value);
            }
            catch (JsonBindingException exception)
            {
                // Each level adds its own step, so a nested failure reads like "Outer.a: Inner.b:
                // null can't be read as Int32".
                throw new JsonBindingException($"{entity.GetType().Name}.{field.Name}: {exception.Message}", exception);
            }
        }
    }

    static void FillField(object entity, FieldInfo field, JsonNode? value)
    {
        if (!IsRecord(field.FieldType))
        {
            // Set only after the value has been read, so on failure a list, dictionary or scalar
            // field keeps its former value.
            field.SetValue(entity, Resolve(field.FieldType, value));
            return;
        }
        // The new record is in its place before it is read, so a failure leaves no old one behind.
        object record = CreateInstance(field.FieldType);
        field.SetValue(entity, record);
        Fill(record, value as JsonObject);
        // SetValue has stored a copy of the struct while it was still unfilled, so the filled one
        // must be stored again. A class needs only the first call.
        if (field.FieldType.IsValueType)
            field.SetValue(entity, record);
    }

    static object? Resolve(Type type, JsonNode? value)
    {
        if (IsGeneric(type, typeof(List<>)))
            return ResolveEntityList(type, GetListItemType(type), value as JsonArray);
        if (IsGeneric(type, typeof(Dictionary<,>)))
            return ResolveEntityDict(type, GetDictItemType(type), value as JsonObject);
        if (IsRecord(type))
            return ResolveEntity(type, value as JsonObject);
        if (value != null)
            return JsonScalar.Convert(value, type);
        // Only text may be null here; lists, dictionaries and records were dealt with above.
        return type == typeof(string) ? null : throw new JsonBindingException($"null can't be read as {type.Name}");
    }

    static bool IsGeneric(Type type, Type definition) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == definition;

    /// <summary>
    /// Whatever is neither primitive, enum, string, List nor Dictionary counts as a record, and
    /// that includes structs such as decimal.
    /// </summary>
    static bool IsRecord(Type type) =>
        !type.IsPrimitive && !type.IsEnum && type != typeof(string)
        && !IsGeneric(type, typeof(List<>)) && !IsGeneric(type, typeof(Dictionary<,>));

    /// <summary>
    /// Reflection promises no order of fields. Sorting puts base classes first and then goes by
    /// metadata token, so fields are filled, and the first error found, in a fixed order.
    /// </summary>
    static FieldInfo[] FieldsOf(Type type) => fieldsOfTypes.GetOrAdd(type, static type =>
        [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .OrderBy(field => Depth(field.DeclaringType))
            .ThenBy(field => field.MetadataToken)]);

    /// <summary>
    /// Counts the steps up to object: object itself gives 1, a class directly below it 2, and a
    /// class derived from that 3.
    /// </summary>
    static int Depth(Type? type) => type == null ? 0 : 1 + Depth(type.BaseType);
}
