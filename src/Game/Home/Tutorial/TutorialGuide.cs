namespace Tutorial;

/// <summary>A hand in one view: asked for as long as the view is there and the step goes on.</summary>
public abstract class TutorialGuide
{
    /// <summary>A hand in a view.</summary>
    /// <param name="show">Lets the view point.</param>
    /// <param name="hide">Ends that.</param>
    /// <param name="isWanted">Whether it is the right one, and there is something to point at now; always, if left out.</param>
    public static TutorialGuide In<T>(Action<T, TutorialData> show, Action<T> hide, Func<T, TutorialData, bool>? isWanted = null)
        where T : Node => new ViewGuide<T>(show, hide, isWanted);

    /// <summary>Looks whether the hand is where it belongs.</summary>
    public abstract void Look(TutorialData data);

    public abstract void End();

    private sealed class ViewGuide<T>(Action<T, TutorialData> show, Action<T> hide, Func<T, TutorialData, bool>? isWanted) : TutorialGuide
        where T : Node
    {
        private T? view;
        private bool isShown;

        public override void Look(TutorialData data)
        {
            if (view is not null && !IsWanted(view, data))
            {
                End();
                view = null;
            }

            view ??= Find(Game.Current.Interface, data);
            if (view is not null && !(isShown && TutorialHand.IsPointing(view)))
            {
                isShown = true;
                show(view, data);
            }
        }

        public override void End()
        {
            if (isShown && view is { IsAlive: true })
            {
                hide(view);
            }

            isShown = false;
        }

        private bool IsWanted(T there, TutorialData data) =>
            there is { IsAlive: true, IsActive: true } && isWanted?.Invoke(there, data) != false;

        // Several times a second through all that is shown, so it allocates nothing.
        private T? Find(SceneObject top, TutorialData data)
        {
            if (!top.Active)
            {
                return null;
            }

            if (top is T there && IsWanted(there, data))
            {
                return there;
            }

            var below = top.Children;
            for (var i = 0; i < below.Count; i++)
            {
                if (Find(below[i], data) is { } found)
                {
                    return found;
                }
            }

            return null;
        }
    }
}
