using Character;
using Character.Message;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Sound;

namespace Gameplay.Mode.Campaign;

/// <summary>
/// Shows the petal, a part of the game's story, that the player gets for beating the boss at the end of a map. It flies
/// from the boss to the hero, and after the change of the scene ahead of the hero into the next map.
/// </summary>
public sealed class PetalHandler : ManagerModeCampaignSubscriber
{
    /// <summary>The seconds from the death of the boss until shortly after the petal has reached the hero.</summary>
    public const float Duration = PetalDelay + AppearTime + FlyTime + 0.6f;

    private const string PetalDrawing = "effects/petal";
    private const float PetalSize = 0.9f;

    // The petal appears so many seconds after the death of the boss. By then the boss lies on the ground, and its coins
    // are arriving at the counter.
    private const float PetalDelay = 1.3f;
    private const float AppearTime = 0.5f;
    private const float FlyTime = 0.9f;

    // The petal flies ahead so many seconds after the change of the scene. By then the clouds are open.
    private const float FlyAheadDelay = 0.7f;
    private const float FlyAheadTime = 1.8f;
    private const float ArcHeight = 1.3f;

    // Offsets: from the hit point of the boss to its chest on the ground, and from the hero to the points where the
    // petal starts and where it is out of view.
    private static readonly Vector2 ChestOffset = new(0.9f, 0.7f);
    private static readonly Vector2 StartOffset = new(1, 0);
    private static readonly Vector2 EndOffset = new(9, -1.5f);

    private Vector2 chestPosition;
    private bool isPetalDue;
    private EffectVisual? petal;

    protected override void OpenModeCampaign()
    {
        isPetalDue = false;
        SubscribeWithoutScope<EnemyCampaignDieMessage>(message => chestPosition = message.DiePosition + ChestOffset);
        Subscribe<BossWinMessage>(() =>
        {
            if (CampaignHelper.IsEndOfMap(CampaignService.GetCurrentStage()))
            {
                isPetalDue = true;
                After(PetalDelay, FlyToHero);
            }
        });
        Subscribe<CampaignJumpMessage>(() => isPetalDue = false);
        Subscribe<CampaignWaveStartMessage>(() =>
        {
            if (isPetalDue)
            {
                isPetalDue = false;
                After(FlyAheadDelay, FlyAhead);
            }
        });
    }

    protected override void CloseModeCampaign() => petal?.Object.Active = false;

    private void FlyToHero()
    {
        if (Manager.Player is { IsEnabled: true } hero)
        {
            FlyPetal(hero, chestPosition, () => hero.HitPosition, FlyTime);
        }
    }

    private void FlyAhead()
    {
        if (Manager.Player is { IsEnabled: true } hero)
        {
            var goal = hero.DamageNumberPosition + EndOffset;
            FlyPetal(hero, hero.DamageNumberPosition + StartOffset, () => goal, FlyAheadTime);
        }
    }

    private void FlyPetal(CharacterBridge hero, Vector2 from, Func<Vector2> to, float seconds)
    {
        petal = GamePlayHelper.ShowEffect(PetalDrawing, from, hero.Object.Depth, PetalSize);
        if (petal is null)
        {
            return;
        }

        Game.Sound.PlaySound(AudioUtility.GetAudioClip("chime_1"));
        petal.Ended += () => petal = null;
        var petalObject = petal.Object;
        petalObject.Animate().Delay(AppearTime).Run(0, 1, seconds, share =>
            petalObject.Position = Vector2.Lerp(from, to(), share) - new Vector2(0, ArcHeight * 4 * share * (1 - share)))
            .Then(petal.Finish);
    }
}
