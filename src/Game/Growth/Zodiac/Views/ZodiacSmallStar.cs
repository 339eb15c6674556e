using Notification;
using Zodiac.Message;

namespace Zodiac;

/// <summary>A star in the picture of its sign. A click opens the modal about it.</summary>
public sealed class ZodiacSmallStar : BaseButtonUI
{
    private const float StarSize = 136;

    // The red dot is placed at the corner of this smaller box, as the star itself leaves its corners empty.
    private readonly Box redDotBox = new() { Floats = true, Size = 98, Anchor = Anchor.Middle, Order = 1 };
    private readonly StarIcon icon;

    public ZodiacSmallStar(ZodiacStarCsv star)
    {
        StarId = star.Id;
        Size = StarSize;
        icon = new StarIcon(star, StarSize);
        Add(icon);
        Add(redDotBox);
        Clicked = () => UIService.OpenModalAsync(ModalType.modal_zodiac_star, args: star.Id);
    }

    public int StarId { get; }

    protected override Node RedDotHolder => redDotBox;

    protected override void Created()
    {
        WorldMessenger.Sub<ZodiacEquipChange>(LoadData).AddTo(this);
        WorldMessenger.Sub<NotificationsUpdated>(LoadNoti).AddTo(this);
        LoadData();
        LoadNoti();
    }

    private void LoadData() => icon.LoadData();

    private void LoadNoti() => SetNoti(PlayerService.ZodiacService.CanNotificationInStar(StarId));
}
