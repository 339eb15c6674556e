using System.Collections;
using System.Globalization;

namespace FirebaseBackend;

/// <summary>Reads and writes the typed values of cloud documents.</summary>
/// <remarks>A missing key gives the default. A value of another kind is an error that makes the document unreadable.</remarks>
public static class FirestoreUtils
{
    /// <summary>The low 32 bits of a whole number.</summary>
    public static int ToInt(IReadOnlyDictionary<string, object?> data, string tag, int defaultValue = 0) =>
        unchecked((int)ToLong(data, tag, defaultValue));

    public static long ToLong(IReadOnlyDictionary<string, object?> data, string tag, long defaultValue = 0) =>
        Read(data, tag, defaultValue);

    public static float ToFloat(IReadOnlyDictionary<string, object?> data, string tag, int defaultValue = 0) =>
        (float)Read<double>(data, tag, defaultValue);

    public static bool ToBool(IReadOnlyDictionary<string, object?> data, string tag, bool defaultValue) =>
        Read(data, tag, defaultValue);

    public static DateTime ToDateTime(IReadOnlyDictionary<string, object?> data, string tag, DateTime defaultValue) =>
        Read(data, tag, defaultValue);

    public static string ToString(IReadOnlyDictionary<string, object?> data, string tag) => Read(data, tag, "");

    public static IReadOnlyList<object?> ToList(IReadOnlyDictionary<string, object?> data, string tag) =>
        Read<IReadOnlyList<object?>>(data, tag, []);

    public static IReadOnlyDictionary<string, object?> ToDictionary(
        IReadOnlyDictionary<string, object?> data, string tag) =>
        Read<IReadOnlyDictionary<string, object?>>(data, tag, new Dictionary<string, object?>());

    /// <summary>The same map keyed by text: numbers in digits, enumerations by name, others as they write themselves.</summary>
    public static Dictionary<string, object?> ConvertToDictionary<TKey, TValue>(IReadOnlyDictionary<TKey, TValue> map)
        where TKey : notnull =>
        map.ToDictionary(
            static entry => Convert.ToString(entry.Key, CultureInfo.InvariantCulture)!,
            static entry => (object?)entry.Value);

    public static List<object?> ConvertToList(IEnumerable list) => [.. list];

    private static T Read<T>(IReadOnlyDictionary<string, object?> data, string tag, T defaultValue) =>
        !data.TryGetValue(tag, out var value)
            ? defaultValue
            : value is T found
                ? found
                : throw new InvalidCastException($"\"{tag}\" is no {typeof(T).Name}.");
}
