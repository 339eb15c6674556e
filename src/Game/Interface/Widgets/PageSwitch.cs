using Notification;
using UnlockFeature.Message;

namespace UI;

/// <summary>A few pages in one place, and above them the buttons that choose one.</summary>
/// <remarks>
/// The first one lies open; an owner that is entered again and again calls <see cref="Open"/> each time. For pages that are
/// views of their own there is <see cref="SheetCustomMenuBarController"/>.
/// </remarks>
public sealed class PageSwitch : Column
{
    private readonly IReadOnlyList<SwitchPage> pages;
    private readonly ButtonSheetUI[] buttons;
    private readonly Picture[] locks;
    private readonly Row bar;

    public PageSwitch(params IReadOnlyList<SwitchPage> pages)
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
        Mark(0);
    }

    /// <summary>The place of the page that is shown.</summary>
    public int Current { get; private set; }

    /// <summary>Whether its buttons are away, because the player has begun something on this page.</summary>
    public bool IsBusy
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>The button of a page, for a hand that points at it.</summary>
    public Node ButtonOf(int index) => buttons[index];

    /// <summary>Shows a page. A closed one says why it is closed, and all stays as it is.</summary>
    public void Open(int index)
    {
        Refresh();
        if (pages[index].WhyClosed?.Invoke() is { Length: > 0 } reason)
        {
            UIService.ShowToastNotification(reason);
            return;
        }

        Mark(index);
        pages[index].Opened?.Invoke();
    }

    /// <summary>Looks again which pages are there, and which are closed.</summary>
    public void Refresh()
    {
        for (var i = 0; i < pages.Count; i++)
        {
            locks[i].Active = !string.IsNullOrEmpty(pages[i].WhyClosed?.Invoke());
            buttons[i].Active = pages[i].IsOffered?.Invoke() != false;
        }

        bar.Active = !IsBusy && buttons.Count(static button => button.Active) > 1;
    }

    protected override void Created() => WorldMessenger.Sub<UnlockNewFeatureMessage>(Refresh).AddTo(this);

    protected override void Enabled() => Refresh();

    private ButtonSheetUI MakeButton(SwitchPage page, int index)
    {
        var button = new ButtonSheetUI(SheetType.none, page.Name) { Grow = 1, Clicked = () => Open(index) };
        button.Add(locks[index], 0);
        button.Add(new NotificationObserver(page.Notification));
        return button;
    }

    private void Mark(int index)
    {
        Current = index;
        for (var i = 0; i < pages.Count; i++)
        {
            buttons[i].SetStateButton(i == index);
            pages[i].Content.Active = i == index;
        }
    }
}
