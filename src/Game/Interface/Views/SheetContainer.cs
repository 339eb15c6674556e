namespace ScreenNavigator;

/// <summary>A layer that shows one sheet at a time. Each is created when it is first shown, and kept.</summary>
public sealed class SheetContainer : ViewContainer
{
    private readonly Dictionary<SheetType, Sheet> sheets = [];

    /// <summary>Whether a sheet is appearing or disappearing.</summary>
    public bool IsInTransition { get; private set; }

    /// <summary>The key of the sheet that is shown, or none.</summary>
    public SheetType ActiveType { get; private set; }

    /// <summary>The sheet that is shown.</summary>
    public Sheet? ActiveSheet => sheets.GetValueOrDefault(ActiveType);

    /// <summary>Hides the sheet. The task ends when it has disappeared; without animation that is at once.</summary>
    public Task Hide(bool playAnimation = true) => Show(SheetType.none, playAnimation);

    /// <summary>Calls WillEnter and DidEnter of the present sheet again, with other arguments.</summary>
    public void EnterAgain(params object[] args)
    {
        CallLifecycle(ActiveSheet, sheet => sheet.WillEnter(args));
        CallLifecycle(ActiveSheet, sheet => sheet.DidEnter(args));
    }

    /// <summary>Shows a sheet instead of the present one. The task ends when it has appeared.</summary>
    public async Task Show(SheetType type, bool playAnimation = true, params object[] args)
    {
        if (IsInTransition || type == ActiveType)
        {
            return;
        }

        IsInTransition = true;
        CountTransition(true);
        try
        {
            var nextSheet = type == SheetType.none ? null : GetOrMake(type);
            var previousSheet = ActiveSheet;
            CallLifecycle(previousSheet, static sheet => sheet.WillExit());
            CallLifecycle(nextSheet, view => view.WillEnter(args));
            await Task.WhenAll(Disappear(previousSheet, playAnimation), nextSheet?.Appear(playAnimation) ?? Task.CompletedTask);
            ActiveType = type;
            IsInTransition = false;
            CallLifecycle(previousSheet, static sheet => sheet.DidExit());
            CallLifecycle(nextSheet, view => view.DidEnter(args));
        }
        catch (ViewException)
        {
            IsInTransition = false;
            throw;
        }
        finally
        {
            CountTransition(false);
        }
    }

    private static async Task Disappear(Sheet? sheet, bool playAnimation)
    {
        if (sheet is not null)
        {
            await sheet.Disappear(playAnimation);
            sheet.Active = false;
        }
    }

    private Sheet GetOrMake(SheetType type)
    {
        if (!sheets.TryGetValue(type, out var sheet))
        {
            sheets[type] = sheet = Make<Sheet>(type, []);
            CallLifecycle(sheet, static created => created.Initialize([]));
        }

        sheet.Active = true;
        return sheet;
    }
}
