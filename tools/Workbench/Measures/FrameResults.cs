using System.Text.Json;

namespace Workbench;

/// <summary>
/// The results of one run of <see cref="HeavyScene"/>. In JSON, the keys are in snake case, such as frame_wall_ms.
/// </summary>
/// <param name="FrameMs">The processor time of the main thread per frame.</param>
/// <param name="FrameWallMs">The duration of a frame, including all waiting.</param>
/// <param name="AllocatedBytesPerFrame">The memory that the game's thread allocates per frame.</param>
/// <param name="StartMs">The time from the start of the process to the first frame.</param>
/// <param name="MemoryMb">The largest working set of the process.</param>
/// <param name="HiddenMsPerSecond">The processor time of all threads per second while the window is hidden.</param>
internal sealed record FrameResults(double FrameMs, double FrameWallMs, long AllocatedBytesPerFrame, double StartMs, long MemoryMb,
    double HiddenMsPerSecond)
{
    private static readonly JsonSerializerOptions JsonOptions = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };

    public static FrameResults FromJson(string json) => JsonSerializer.Deserialize<FrameResults>(json, JsonOptions)!;

    public string ToJson() => JsonSerializer.Serialize(this, JsonOptions);
}
