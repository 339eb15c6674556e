using System.Text.Json;

namespace Workbench;

/// <summary>What one run of the heavy scene has shown.</summary>
/// <param name="FrameMs">The time for which the main thread works in a frame.</param>
/// <param name="FrameWallMs">The time that a frame takes, with all that it waits for.</param>
/// <param name="AllocatedBytesPerFrame">What the garbage collector gets from the game's thread in a frame.</param>
/// <param name="StartMs">The time from the start of the process to the first picture.</param>
/// <param name="MemoryMb">The most memory that the process ever had.</param>
/// <param name="HiddenMsPerSecond">The time for which all threads together work in a second while nobody sees the window.</param>
internal sealed record FrameFigures(double FrameMs, double FrameWallMs, long AllocatedBytesPerFrame, double StartMs, long MemoryMb,
    double HiddenMsPerSecond)
{
    private static readonly JsonSerializerOptions Form = new() { PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower };

    public static FrameFigures Of(string json) => JsonSerializer.Deserialize<FrameFigures>(json, Form)!;

    public string ToJson() => JsonSerializer.Serialize(this, Form);
}
