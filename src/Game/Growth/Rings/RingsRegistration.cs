/*
 * Plugs rings into the game's shared registries: each partial class here gains one property, for
 * the service, the saved collection, the resource kind, the effects, the notification and the
 * cheats. Callbacks that need PlayerService.RingService look it up when they are invoked, so
 * creating these objects does not call for the service yet.
 */
using Cheat;
using Effect;
using Notification;
using Ring;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static RingService RingService => Get<RingService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerRingCollection> RingCollection { get; } = new("player_rings");
}

public sealed partial class ResourceKinds
{
    /// <summary>
    /// Picture and name depend on the ring's id; the card, the explanation and the count ignore it,
    /// so the count covers all owned rings.
    /// </summary>
    public ResourceKind Ring { get; } = new(ResourceType.ring)
    {
        PictureKey = LoadSpriteService.LoadRingIcon,
        CardKey = static _ => LoadSpriteService.LoadHolderRaritySprite(RarityEnum.uncommon),
        NameKey = KeyWithId(LocalizeConstant.RING_NAME),
        ExplanationKey = static _ => LocalizeConstant.PREVIEW_RING,
        GetRemainValue = static _ => PlayerService.RingService.GetRingOwnedNumber(),
    };
}

public sealed partial class EffectSources
{
    public EffectSource Ring { get; } = new(EffectGroup.others, static () => PlayerService.RingService.GetAllActiveEffects());
}

public sealed partial class NotificationConditions
{
    public NotificationCondition Ring { get; } =
        new(NotificationType.ring, FeatureType.ring, static () => !PlayerService.RingService.IsAllRingIdSeen());
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Ring { get; } = new(CheatRowType.ring, "Ring", static row =>
    {
        var rarity = row.AddChoice([.. Enum.GetValues<RarityEnum>().Where(static rarity => rarity != RarityEnum.none)]);
        var level = row.AddNumber("level");
        row.AddButton("Forge", () => PlayerService.RingService.CheatForge(rarity.Value, level.Value));
    })
    {
        GivePlenty = static () =>
        {
            // Forges rarity values 0 to 6, then 0 to 4 again, at levels 4 to 15.
            for (var i = 0; i < 12; i++)
            {
                PlayerService.RingService.CheatForge((RarityEnum)(i % 7), 4 + i);
            }
        },
    };
}
