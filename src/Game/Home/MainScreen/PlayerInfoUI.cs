using Player.Message;
using Settings.Message;
using SkiaSharp;
using UI.Message;
using UI.Model;

namespace UI;

/// <summary>The portrait and level of the hero, and the player's name and power.</summary>
public sealed class PlayerInfoUI : BaseButtonUI
{
    private readonly Picture avatar = new() { Size = 104, Anchor = Anchor.Middle };
    private readonly Label playerNameTxt = new(TextStyle.Strong with { Size = 30 }) { MinFontSize = 28 };
    private readonly NumberLabel playerLevelTxt = new(TextStyle.Row with { Size = 22 }) { Align = TextAlign.Center };

    public PlayerInfoUI()
    {
        Width = 390;
        Height = 122;
        Align = Anchor.Left;
        Clicked = static () => UIService.OpenModalAsync(ModalType.modal_my_info).Forget();
        Children =
        [
            new Node { Floats = true, Anchor = Anchor.FillWidth, Margin = (51, 0, 0, 8), Height = 84, Background = "ui/pill" },
            MakeDisc(114, 0xFF1B1236, MakeDisc(104, 0xFFFFD35A, MakeDisc(94, 0xFF8FD3F5, avatar))),
            new Column { Grow = 1, Margin = (6, 0, 16, 8), Children = [playerNameTxt, new PowerUI(28)] },
            new Box
            {
                Floats = true,
                Anchor = Anchor.BottomLeft,
                Offset = new(27, 0),
                Width = 60,
                Height = 30,
                CornerRadius = 15,
                Fill = Palette.Ink,
                Align = Anchor.Middle,
                Children = [new Node { Width = 54, Height = 24, CornerRadius = 12, Fill = Palette.Alert }, playerLevelTxt],
            },
        ];
    }

    protected override void Created()
    {
        WorldMessenger.Sub<RenameMessage>(SetPlayerName).AddTo(this);
        WorldMessenger.Sub<ChangeHeroMessage>(SetHero).AddTo(this);
        WorldMessenger.Sub<UpdateLevelMessage>(SetHero).AddTo(this);
    }

    protected override void Enabled()
    {
        SetPlayerName();
        SetHero();
    }

    private static Box MakeDisc(float size, uint color, Node content) => new()
    {
        Size = size,
        CornerRadius = size / 2,
        Fill = new SKColor(color),
        Clips = true,
        Align = Anchor.Middle,
        Children = [content],
    };

    private void SetPlayerName() => playerNameTxt.Text = PlayerService.PlayerAuthService.GetPlayerName();

    private void SetHero()
    {
        var hero = PlayerService.HeroService.GetPlayerHeroUsing();
        avatar.Key = LoadSpriteService.LoadHeroIcon(hero.HeroType);
        playerLevelTxt.Set(hero.Level);
    }
}
