using Notification;
using Zodiac.Message;

namespace Zodiac;

/// <summary>The button that selects a star in the modal of its sign's stars.</summary>
public sealed class StarElement : BaseButtonUI
{
    private const float StarSize = 160;

    private readonly ZodiacStarCsv star;
    private readonly StarIcon icon;
    private readonly Node selectionFrame = new()
    {
        Floats = true,
        Anchor = Anchor.Fill,
        Margin = -6,
        CornerRadius = 34,
        Fill = Palette.Gold,
        Order = -1,
    };

    public StarElement(ZodiacStarCsv star)
    {
        this.star = star;
        Size = StarSize;
        Clicked = () => WorldMessenger.Pub(new ZodiacStarSelect(star.Id));
        icon = new StarIcon(star, 104) { Anchor = Anchor.Middle, Offset = new Vector2(0, -8) };
        Children = [selectionFrame, new Box { Size = StarSize, Background = "ui/well", Children = [icon] }];
    }

    protected override void Created()
    {
        WorldMessenger.Sub<ZodiacEquipChange>(icon.LoadData).AddTo(this);
        WorldMessenger.Sub<NotificationsUpdated>(LoadNoti).AddTo(this);
        WorldMessenger.Sub<ZodiacStarSelect>(selected => selectionFrame.Active = selected.StarId == star.Id).AddTo(this);
        icon.LoadData();
        LoadNoti();
    }

    private void LoadNoti() => SetNoti(PlayerService.ZodiacService.CanNotificationInStar(star.Id));
}
