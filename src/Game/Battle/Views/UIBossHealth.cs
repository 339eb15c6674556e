using Character.Message;
using Character.UI;
using Enemy;
using Gameplay.Mode;
using Gameplay.Mode.Message;

namespace UI;

/// <summary>
/// The name and the health bar of a boss at the top of the battle. For several enemies, as in the ring dungeon, the bar
/// shows their average health. Hidden until there is one.
/// </summary>
public sealed class UIBossHealth : Column
{
    private static readonly TextStyle Heading = TextStyle.Title with { Size = 40 };

    private readonly Label name = new(Heading) { Align = TextAlign.Center, Anchor = Anchor.FillWidth };
    private readonly NumberLabel percent = new(TextStyle.Row with { Size = 30, Outline = 0.14f });
    private readonly ProgressBar healthFill;

    // The remaining health of each enemy that is shown, as a share, by <see cref="CharacterBridge.InstanceId"/>.
    private readonly Dictionary<int, float> healthShares = [];
    private float currentPercent = 1;

    /// <param name="hasName">Whether to show the boss's name above the bar.</param>
    public UIBossHealth(bool hasName = true)
    {
        name.Active = hasName;
        Visible = false;
        Width = 700;
        Gap = 4;
        healthFill = new ProgressBar(BarStyle.Red) { Height = 46, Anchor = Anchor.FillWidth, Children = [percent] };
        Children =
        [
            name,
            new Box
            {
                Anchor = Anchor.FillWidth,
                Children = [healthFill, new BossMark { Anchor = Anchor.Left, Offset = new(-8, 0) }],
            },
        ];
    }

    /// <summary>Adds an enemy to the bar. Its health counts together with that of the others of the wave.</summary>
    public void InitData(int instanceId)
    {
        var enemies = ManagerModeBase.Instance!.AliveEnemies;
        if (!enemies.TryGetValue(instanceId, out var boss))
        {
            return;
        }

        Visible = true;
        name.Text = GetEnemyName(boss.EnemyType);
        healthShares[instanceId] = boss.CharacterStatsBridge.GetCurrentHealthPercent();
        ShowHealth(GetAverageHealth(), isAnimated: false);
        foreach (var id in healthShares.Keys)
        {
            // A single boss needs no second health bar above its head.
            enemies.GetValueOrDefault(id)?.Object.Get<UiHealthBar>()?.IsOn = healthShares.Count > 1;
        }
    }

    /// <summary>Returns the displayed name of a kind of enemy.</summary>
    public static string GetEnemyName(EnemyType kind) => TextOf(LocalizeConstant.ENEMY_NAME_X, kind);

    protected override void Created()
    {
        WorldMessenger.Sub<HealthBarChangeMessage>(OnHealthChange).AddTo(this);
        WorldMessenger.Sub<WaveStartMessage>(healthShares.Clear).AddTo(this);
    }

    private void OnHealthChange(HealthBarChangeMessage message)
    {
        if (IsEnabled && healthShares.ContainsKey(message.InstanceId))
        {
            healthShares[message.InstanceId] = message.CurrentHealthPercent;
            var share = GetAverageHealth();
            ShowHealth(share, isAnimated: share <= currentPercent);
        }
    }

    private float GetAverageHealth()
    {
        var sum = 0f;
        foreach (var share in healthShares.Values)
        {
            sum += share;
        }

        return sum > 0 ? MathF.Max(sum / healthShares.Count, 0.01f) : 0;
    }

    private void ShowHealth(float share, bool isAnimated)
    {
        currentPercent = share;
        if (isAnimated)
        {
            healthFill.GlideTo(share);
        }
        else
        {
            healthFill.Value = share;
        }

        Span<char> text = stackalloc char[8];
        text.TryWrite($"{share * 100:0}%", out var length);
        percent.Set(text[..length]);
    }
}
