using System.Text.Json;

namespace Workbench;

/// <summary>The results of one run of the heavy scene.</summary>
/// <param name="FrameMs">The processor time of the main thread in a frame.</param>
/// <param name="FrameWallMs">The time that a frame takes, including all waiting.</param>
/// <param name="AllocatedBytesPerFrame">The memory that the game's thread allocates in a frame.</param>
/// <param name="StartMs">The time from the start of the process to the first picture.</param>
/// <param name="MemoryMb">The largest working set of the process.</param>
/// <param name="HiddenMsPerSecond">The processor time of all threads in a second while the window is hidden.</param>
internal sealed record FrameFigures(double FrameMs, double FrameWallMs, long AllocatedBytesPerFrame, double StartMs, long MemoryMb,
    double HiddenMsPerSecond)
{
    private static readonly JsonSerializerOptions Form = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };

    public static FrameFigures Of(string json) => JsonSerializer.Deserialize<FrameFigures>(json, Form)!;

    public string ToJson() => JsonSerializer.Serialize(this, Form);
}
