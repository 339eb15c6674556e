using System.Globalization;
using Character.Message;
using Character.UI;
using Enemy;
using Gameplay.Mode;

namespace UI;

/// <summary>The name and the health of a boss, above the battle.</summary>
public sealed class UIBossHealth : Column
{
    private static readonly TextStyle Heading = TextStyle.Title with { Size = 40 };

    private readonly Label name = new(Heading) { Align = TextAlign.Center, Anchor = Anchor.FillAcross };
    private readonly NumberLabel percent = new(TextStyle.Row with { Size = 30, Outline = 0.14f });
    private readonly ProgressBar healthFill;
    private int characterInstanceId;
    private float currentPercent = 1;

    /// <param name="hasName">Whether its name stands above, where nothing else does.</param>
    public UIBossHealth(bool hasName = true)
    {
        name.Active = hasName;
        Width = 700;
        Gap = 4;
        healthFill = new ProgressBar(BarLook.Red) { Height = 46, Anchor = Anchor.FillAcross, Children = [percent] };
        Children =
        [
            name,
            new Box
            {
                Anchor = Anchor.FillAcross,
                Children = [healthFill, new BossMark { Anchor = Anchor.Left, Offset = new(-8, 0) }],
            },
        ];
    }

    /// <summary>Follows a boss that stands on the field with full health.</summary>
    public void InitData(int instanceId)
    {
        characterInstanceId = instanceId;
        if (ManagerModeBase.Instance!.AliveEnemies.GetValueOrDefault(instanceId) is { } boss)
        {
            // It needs no second bar above its head.
            boss.Object.Get<UiHealthBar>()?.On = false;
            name.Text = GetName(boss.EnemyType);
            Show(boss.CharacterStatsBridge.GetCurrentHealthPercent(), glides: false);
        }
    }

    /// <summary>What players call a kind of foe.</summary>
    public static string GetName(EnemyType kind) => LocalizeService.GetLocalizedString(
        string.Format(CultureInfo.InvariantCulture, LocalizeConstant.ENEMY_NAME_X, kind));

    protected override void Created() => WorldMessenger.Sub<HealthBarChangeMessage>(OnHealthChange).AddTo(this);

    private void OnHealthChange(HealthBarChangeMessage message)
    {
        if (message.InstanceId == characterInstanceId && IsEnabled)
        {
            Show(message.CurrentHealthPercent, glides: message.CurrentHealthPercent <= currentPercent);
        }
    }

    private void Show(float share, bool glides)
    {
        currentPercent = share;
        if (glides)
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
