namespace Tutorial;

/// <summary>Shows the pointing hand in one view while the view is open, until the tutorial step ends.</summary>
public abstract class TutorialGuide
{
    /// <summary>Creates a guide for a type of view.</summary>
    /// <param name="show">Shows the hand in the view.</param>
    /// <param name="hide">Hides the hand again.</param>
    /// <param name="canShow">
    /// Returns whether the view is the right one, and has a target for the hand now. Always true if left out.
    /// </param>
    public static TutorialGuide ForView<T>(Action<T, TutorialData> show, Action<T> hide, Func<T, TutorialData, bool>? canShow = null)
        where T : Node => new ViewGuide<T>(show, hide, canShow);

    /// <summary>Looks for the view, and shows or hides the hand in it.</summary>
    public abstract void Update(TutorialData data);

    /// <summary>Hides the hand.</summary>
    public abstract void End();

    private sealed class ViewGuide<T>(Action<T, TutorialData> show, Action<T> hide, Func<T, TutorialData, bool>? canShow) : TutorialGuide
        where T : Node
    {
        private T? view;
        private bool isHandShown;

        public override void Update(TutorialData data)
        {
            if (view is not null && !CanShow(view, data))
            {
                End();
                view = null;
            }

            view ??= Find(Game.Current.Interface, data);
            if (view is not null && !(isHandShown && TutorialHand.IsPointing(view)))
            {
                isHandShown = true;
                show(view, data);
            }
        }

        public override void End()
        {
            if (isHandShown && view is { IsAlive: true })
            {
                hide(view);
            }

            isHandShown = false;
        }

        private bool CanShow(T candidate, TutorialData data) =>
            candidate is { IsAlive: true, IsActive: true } && canShow?.Invoke(candidate, data) != false;

        // Searches the whole interface several times a second, so it must not allocate.
        private T? Find(SceneObject root, TutorialData data)
        {
            if (!root.Active)
            {
                return null;
            }

            if (root is T candidate && CanShow(candidate, data))
            {
                return candidate;
            }

            var children = root.Children;
            for (var i = 0; i < children.Count; i++)
            {
                if (Find(children[i], data) is { } found)
                {
                    return found;
                }
            }

            return null;
        }
    }
}
