/*
 * Turns a gold drop into a handful of coins that scatter on the road and then fly to the gold
 * counter. The drop reports the share of each coin to the counter as flying, and OnArrive takes
 * the same share back, so these two calls have to stay paired. Update advances the visible coins;
 * a coin that is not visible is free for the next drop.
 */
using Gameplay;
using Gameplay.Message;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using Sound;

[assembly: ActivityView<UIActivityGoldDrop>(ActivityType.activity_gold_drop)]

namespace UI;

/// <summary>Shows coins that fly to the gold counter. The player has the gold already, only the counter waits.</summary>
public sealed class UIActivityGoldDrop : Activity, IUpdate
{
    private const float ScatterStep = 22;
    private const float HeightAboveRoad = 26;

    // The pitch of the sound changes by a perfect fourth (a musical interval) down or up, which fits any music.
    private static readonly float[] Pitches = [3 / 4f, 1, 4 / 3f];

    private readonly Box coins = new();
    private readonly List<GoldDropFly> allCoins = [];
    private CurrencyMoneyIconUI? counter;
    private bool isTurnedOff;

    public override void Initialize(object[] args)
    {
        counter = UIController.ActivitiesHub.Find(ActivityType.activity_hub_main_menu)?.Find<CurrencyMoneyIconUI>();
        WorldMessenger.Sub<CampaignScope, GoldDropMessage>(HandleOnGoldDrop).AddTo(this);
        WorldMessenger.Sub<EnterGameMode>(OnEnterGameMode).AddTo(this);
        MessengerExtension.Sub(this, MessageId.turn_off_hub_ui, _ => isTurnedOff = true);
    }

    public void Update()
    {
        foreach (var coin in allCoins)
        {
            // TryAdvance returns false on arrival. OnArrive then hides the coin, so the next frame
            // skips it and its gold is counted once.
            if (coin.Visible && !coin.TryAdvance(Clock.Delta))
            {
                OnArrive(coin);
                if (coin.PlaysSound)
                {
                    var pitch = Pitches[Game.VisualRandom.Next(Pitches.Length)];
                    Game.Sound.PlaySound(AudioUtility.GetAudioClip(AudioClipName.pickup_gold), pitch);
                }
            }
        }
    }

    protected override Node Build() => coins;

    private void HandleOnGoldDrop(GoldDropMessage message)
    {
        if (isTurnedOff || counter is null || !Game.Options.Draws)
        {
            return;
        }

        // The coins fall to the ground before they fly to the counter.
        var startPosition = coins.FromCanvas(Game.World.ToCanvas(message.StartPos));
        var roadPosition = coins.FromCanvas(Game.World.ToCanvas(message.StartPos with { Y = 0 }));
        var counterPosition = coins.FromCanvas(counter.CoinTarget);
        // The upper bounds are exclusive: a boss drops 15 to 20 coins, others 2 or 3.
        var (count, scatterFactor) = message.IsBoss ? (Game.VisualRandom.Next(15, 21), 3) : (Game.VisualRandom.Next(2, 4), 1);
        var goldPerCoin = message.GoldEarn / count;
        for (var i = 0; i < count; i++)
        {
            // Sideways the steps run from -5 to 4, so a coin lands between -110 and 88 from the
            // middle, or -330 and 264 for a boss. Upwards it varies only from 22 to 31 above the
            // road.
            var offset = new Vector2(
                Game.VisualRandom.Next(-5, 5) * ScatterStep * scatterFactor, Game.VisualRandom.Next(-5, 5) - HeightAboveRoad);
            var coin = GetFreeCoin();
            coin.PlaysSound = i == count - 1;
            coin.InitData(
                goldPerCoin, startPosition, roadPosition + offset, counterPosition, 0.45f + (0.3f * Game.VisualRandom.NextSingle()));
            counter.AddFlyingAmount(goldPerCoin);
        }
    }

    /// <summary>
    /// Reuses the first hidden coin and adds a new one only if all are in flight, so the list grows
    /// to the largest number that flew at once.
    /// </summary>
    private GoldDropFly GetFreeCoin()
    {
        foreach (var coin in allCoins)
        {
            if (!coin.Visible)
            {
                return coin;
            }
        }

        allCoins.Add(coins.Add(new GoldDropFly()));
        return allCoins[^1];
    }

    private void OnEnterGameMode(EnterGameMode message)
    {
        if (message.GameplayMode == GameplayMode.campaign)
        {
            return;
        }

        // Outside the campaign the coins in flight are settled at once and without sound, so that
        // the counter does not go on waiting for them.
        foreach (var coin in allCoins)
        {
            if (coin.Visible)
            {
                OnArrive(coin);
            }
        }
    }

    private void OnArrive(GoldDropFly coin)
    {
        coin.Visible = false;
        // The counter cannot be null here, as coins are created only after HandleOnGoldDrop has
        // found one.
        counter!.RemoveFlyingAmount(coin.GoldAmount);
    }
}
