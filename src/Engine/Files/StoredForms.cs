using System.Text.Json.Serialization;

namespace Engine;

/// <summary>How the engine's own files are read and written: worked out by the compiler, since some are read at each start.</summary>
[JsonSerializable(typeof(SortedDictionary<string, string>))]
[JsonSerializable(typeof(Dictionary<string, bool>))]
internal sealed partial class StoredForms : JsonSerializerContext;
