namespace Tutorial.Message;

/// <summary>The training panel opens. Published before it is shown.</summary>
public readonly record struct EnhanceStatsOpened;

/// <summary>The training panel is hidden.</summary>
public readonly record struct EnhanceStatsClosed;
