using System.Text.Json.Serialization;

namespace Engine;

/// <summary>The serializers of the engine's JSON files, generated at compile time for a faster start.</summary>
[JsonSerializable(typeof(SortedDictionary<string, string>))]
internal sealed partial class EngineJsonContext : JsonSerializerContext;
