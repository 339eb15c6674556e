using System.Numerics;
using Engine;
using PubSub;
using Resource;
using UI;
using UI.Message;

namespace MiniGame;

/// <summary>A row of rewards that pops up, stays a moment, then rises and fades. Switched off, it can serve again.</summary>
public sealed class MiniGameShortReward : Box
{
    private const float TimeFadeIn = 0.25f;
    private const float TimeShow = 1;
    private const float TimeFadeOut = 1;
    private const float EndValueY = -300;

    private readonly ModuleShowItemRewards rewards = new();

    public MiniGameShortReward()
    {
        Anchor = Anchor.Middle;
        MaxWidth = 940;
        Add(rewards);
    }

    public void InitData(IReadOnlyList<ResourceItem> items)
    {
        rewards.InitData(items, isShowPreview: true);
        Active = true;
        Scale = Vector2.Zero;
        Position = Vector2.Zero;
        Alpha = 1;
        Animate().OnRealTime(false).ScaleTo(1, TimeFadeIn, Ease.Back).Then(Leave);
    }

    private void Leave()
    {
        WorldMessenger.Pub(default(ClosePopUpReward));
        Animate().OnRealTime(false).Rest(TimeShow).SlideTo(new Vector2(0, EndValueY), TimeFadeOut, Ease.Out);
        Animate().OnRealTime(false).Rest(TimeShow).FadeTo(0, TimeFadeOut, Ease.In).Then(() => Active = false);
    }
}
