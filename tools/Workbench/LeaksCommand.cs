using GameViews = ScreenNavigator.Views;

namespace Workbench;

public sealed class LeaksCommand : ICommand
{
    public string Name => "leaks";
    public string Usage => Battlefield.Usage;
    public string Help => "";

    private static int Count(SceneObject below) => 1 + below.Children.Sum(Count);

    public int Run(Arguments arguments)
    {
        var errors = new List<string>();
        Log.Written += (level, text) => { if (level == LogLevel.Error) { errors.Add(text); } };
        using var battle = new Battlefield(arguments, static (options, program) => new FastHost(options, program));
        var host = battle.Host;
        host.Seconds(3);
        var grown = new Dictionary<string, string>();
        int Listeners() => int.Parse(TruthWatch.Listeners().Split(' ')[0], System.Globalization.CultureInfo.InvariantCulture);
        string Most() => TruthWatch.Listeners();
        void CloseAll()
        {
            for (var i = 0; i < 12 && (UIController.Modals.Count > 0 || UIController.ModalPreview.Count > 0 || UIController.Activities.Count > 0); i++)
            {
                if (UIController.ModalPreview.Count > 0)
                {
                    UIController.ModalPreview.Pop(false).Forget();
                }
                else if (UIController.Modals.Count > 0)
                {
                    UIController.Modals.Pop(false).Forget();
                }
                else if (UIController.Activities.CurrentKey is { } key)
                {
                    UIController.Activities.Hide(key, false).Forget();
                }

                host.Seconds(0.3);
            }
        }

        var views = GameViews.Keys.Where(static key => key is ModalType or ActivityType and not (ActivityType.activity_sleep_mode or ActivityType.activity_start_game or ActivityType.activity_story or ActivityType.activity_splash_art or ActivityType.activity_force_update or ActivityType.activity_data_conflict_select)).ToArray();
        for (var pass = 1; pass <= 3; pass++)
        {
            foreach (var view in views)
            {
                var states = GameViews.Make(view).Samples;
                var sample = states.FirstOrDefault();
                var before = (Listeners(), Count(host.Game.Scene.Root));
                for (var turn = 0; turn < (pass == 3 ? 4 : 1); turn++)
                {
                    try
                    {
                        if (pass == 1)
                        {
                            sample?.Prepare?.Invoke();
                        }

                        var args = sample?.Arguments ?? [];
                        if (view is ModalType modal)
                        {
                            UIController.Modals.Push(modal, args: args).Forget();
                        }
                        else
                        {
                            UIController.Activities.Show((ActivityType)view, args: args).Forget();
                        }

                        host.Seconds(0.7);
                    }
                    catch (Exception error)
                    {
                        errors.Add($"{view}: {error.Message}");
                    }

                    CloseAll();
                    host.Seconds(0.3);
                }

                if (pass == 3)
                {
                    host.Seconds(2);
                    var after = (Listeners(), Count(host.Game.Scene.Root));
                    if (after.Item1 - before.Item1 >= 4)
                    {
                        Console.WriteLine($"{view}: listeners {before.Item1} → {after.Item1}, objects {before.Item2} → {after.Item2}");
                    }
                }
            }

            host.Seconds(10);
            Console.WriteLine($"pass {pass}: {Most()}  objects {Count(host.Game.Scene.Root)}  errors {errors.Count}");
        }

        foreach (var group in errors.GroupBy(static e => e.Split('\n')[0]).OrderByDescending(static g => g.Count()).Take(12))
        {
            Console.WriteLine($"{group.Count()}× {group.Key[..Math.Min(200, group.Key.Length)]}");
        }

        var sheets = Enum.GetValues<SheetType>().Select(static t => (t, Views.FindWay(t))).Where(static w => w.Item2 is not null).ToArray();
        for (var pass = 1; pass <= 4; pass++)
        {
            foreach (var (_, go) in sheets)
            {
                go!();
                host.Seconds(0.8);
            }

            Console.WriteLine($"sheets {pass}: {Most()}  objects {Count(host.Game.Scene.Root)}");
        }

        return 0;
    }
}
