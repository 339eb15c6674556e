using Notification;
using UnlockFeature.Message;

namespace UI;

/// <summary>A few pages, of which one is shown, and a row of buttons above them to choose the page.</summary>
/// <remarks>
/// At first the first page is open. Views that are reused, such as sheets, call <see cref="Open"/> each time they
/// appear. For pages that are sheets there is <see cref="SheetCustomMenuBarController"/>.
/// </remarks>
public sealed class TabControl : Column
{
    private readonly IReadOnlyList<TabPage> pages;
    private readonly ButtonSheetUI[] buttons;
    private readonly Picture[] locks;
    private readonly Row bar;

    public TabControl(params IReadOnlyList<TabPage> pages)
    {
        this.pages = pages;
        Gap = 16;
        locks = [.. pages.Select(static _ => new Picture("icon_menu/lock") { Size = 42, Active = false })];
        buttons = [.. pages.Select(MakeButton)];
        Children =
        [
            bar = new Row { Gap = 12, Children = buttons },
            new Box { Grow = 1, Children = [.. pages.Select(static page => page.Content)] },
        ];
        Show(0);
    }

    /// <summary>The index of the page that is shown.</summary>
    public int CurrentPage { get; private set; }

    /// <summary>Whether the buttons are hidden, because the player must not leave this page for now.</summary>
    public bool HidesButtons
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Returns the button of a page, as a target for the pointing hand.</summary>
    public Node ButtonOf(int index) => buttons[index];

    /// <summary>Shows a page. If it is locked, a toast says why, and nothing changes.</summary>
    public void Open(int index)
    {
        Refresh();
        if (pages[index].LockReason?.Invoke() is { Length: > 0 } reason)
        {
            UIService.ShowToastNotification(reason);
            return;
        }

        Show(index);
        pages[index].Opened?.Invoke();
    }

    /// <summary>Updates which pages are offered, and which are locked.</summary>
    public void Refresh()
    {
        for (var i = 0; i < pages.Count; i++)
        {
            locks[i].Active = !string.IsNullOrEmpty(pages[i].LockReason?.Invoke());
            buttons[i].Active = pages[i].IsOffered?.Invoke() != false;
        }

        bar.Active = !HidesButtons && buttons.Count(static button => button.Active) > 1;
    }

    protected override void Created() => WorldMessenger.Sub<UnlockNewFeatureMessage>(Refresh).AddTo(this);

    protected override void Enabled() => Refresh();

    private ButtonSheetUI MakeButton(TabPage page, int index)
    {
        var button = new ButtonSheetUI(SheetType.none, page.Name) { Grow = 1, Clicked = () => Open(index) };
        button.Add(locks[index], 0);
        button.Add(new NotificationObserver(page.Notification));
        return button;
    }

    private void Show(int index)
    {
        CurrentPage = index;
        for (var i = 0; i < pages.Count; i++)
        {
            buttons[i].SetStateButton(i == index);
            pages[i].Content.Active = i == index;
        }
    }
}
