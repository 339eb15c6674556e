namespace Tutorial;

/// <summary>Shows the pointing hand in one view, as long as the view is open and the tutorial step lasts.</summary>
public abstract class TutorialGuide
{
    /// <summary>Creates a guide for a kind of view.</summary>
    /// <param name="show">Shows the hand in the view.</param>
    /// <param name="hide">Hides the hand again.</param>
    /// <param name="isWanted">
    /// Whether this view is the right one and has something to point at now; always true if left out.
    /// </param>
    public static TutorialGuide In<T>(Action<T, TutorialData> show, Action<T> hide, Func<T, TutorialData, bool>? isWanted = null)
        where T : Node => new ViewGuide<T>(show, hide, isWanted);

    /// <summary>Finds the view, and shows or hides the hand there.</summary>
    public abstract void Update(TutorialData data);

    public abstract void End();

    private sealed class ViewGuide<T>(Action<T, TutorialData> show, Action<T> hide, Func<T, TutorialData, bool>? isWanted) : TutorialGuide
        where T : Node
    {
        private T? view;
        private bool isShown;

        public override void Update(TutorialData data)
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

        // Searches the whole interface several times a second, so it must not allocate.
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
