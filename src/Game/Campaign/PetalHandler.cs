using Character;
using Character.Message;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Sound;

namespace Gameplay.Mode.Campaign;

/// <summary>
/// Shows the petal that the giant at the end of a land gives back. It flies from the giant to the hero, and after the
/// change of the scene ahead of the hero into the next land.
/// </summary>
public sealed class PetalHandler : ManagerModeCampaignSubscriber
{
    /// <summary>The seconds from the giant's death until the petal has reached the hero.</summary>
    public const float Duration = LeaveTime + WakeTime + FlyTime + 0.6f;

    private const string Petal = "effects/petal";
    private const float Size = 0.9f;

    // By then the giant lies on the ground, and its coins have reached the counter.
    private const float LeaveTime = 1.3f;
    private const float WakeTime = 0.5f;
    private const float FlyTime = 0.9f;

    // By then the clouds of the transition are open.
    private const float LeadAfter = 0.7f;
    private const float LeadTime = 1.8f;
    private const float ArcHeight = 1.3f;

    // Distances: from where hits met the giant to its chest on the ground, and from the hero to where the petal starts
    // and to where it has left the picture.
    private static readonly Vector2 Fallen = new(0.9f, 0.7f);
    private static readonly Vector2 Ahead = new(1, 0);
    private static readonly Vector2 EndOffset = new(9, -1.5f);

    private Vector2 chest;
    private bool willLeadHero;
    private EffectVisual? petal;

    protected override void OpenModeCampaign()
    {
        willLeadHero = false;
        ListenToAll<EnemyCampaignDieMessage>(message => chest = message.DiePosition + Fallen);
        Listen<BossWinMessage>(() =>
        {
            if (CampaignHelper.IsEndOfMap(CampaignService.GetCurrentStage()))
            {
                willLeadHero = true;
                After(LeaveTime, FlyToHero);
            }
        });
        Listen<CampaignJumpMessage>(() => willLeadHero = false);
        Listen<CampaignWaveStartMessage>(() =>
        {
            if (willLeadHero)
            {
                willLeadHero = false;
                After(LeadAfter, LeadHero);
            }
        });
    }

    protected override void CloseModeCampaign() => petal?.Object.Active = false;

    private void FlyToHero()
    {
        if (Manager.Player is { IsEnabled: true } hero)
        {
            Fly(hero, chest, () => hero.ShouldBeHitPos, FlyTime);
        }
    }

    private void LeadHero()
    {
        if (Manager.Player is { IsEnabled: true } hero)
        {
            var goal = hero.ShowHealthTxtPos + EndOffset;
            Fly(hero, hero.ShowHealthTxtPos + Ahead, () => goal, LeadTime);
        }
    }

    private void Fly(CharacterBridge hero, Vector2 from, Func<Vector2> to, float seconds)
    {
        petal = GamePlayHelper.ShowEffect(Petal, from, hero.Object.Depth, Size);
        if (petal is null)
        {
            return;
        }

        Game.Sound.PlaySound(AudioUtility.GetAudioClip("chime_1"));
        petal.Ended += () => petal = null;
        var place = petal.Object;
        place.Animate().Delay(WakeTime).Run(0, 1, seconds, share =>
            place.Position = Vector2.Lerp(from, to(), share) - new Vector2(0, ArcHeight * 4 * share * (1 - share))).Then(petal.Finish);
    }
}
