namespace Gameplay.Mode.Message;

/// <summary>
/// The hero must appear. Published on CampaignScope when it opens, after the scene has changed for a won or lost stage,
/// and on the way to a boss.
/// </summary>
public readonly record struct HeroRespawnMessage;
