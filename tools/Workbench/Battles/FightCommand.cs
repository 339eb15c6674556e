using Character;
using Gameplay.Mode;
using Messengers;
using SkiaSharp;

namespace Workbench;

public sealed class FightCommand : ICommand
{
    // The part of the canvas that shows the fight, without and with a sheet below it.
    private static readonly SKRectI AreaWithoutSheet = new(0, 640, 1080, 1400);
    private static readonly SKRectI AreaWithSheet = new(0, 330, 1080, 860);

    public string Name => "fight";

    public string Usage =>
        $"OUT.png {CampaignSession.Usage} [--after 0] [--own] [--seconds 4] [--count 16] [--columns 4] [--width 480] [--sheet] [--reach] " +
        "[--size WxH]";

    public string Help =>
        """
        Draws a real battle as a film strip: --count frames from --seconds of it, from left to right and down.
                --after   starts after so many seconds
                --skills  starts with the first cast of these skills
                --own     starts with the hero's own skill
                --reach   draws circles for the distances from which the hero attacks and dashes
        """;

    public int Run(Arguments arguments)
    {
        // With --size, the whole window is drawn.
        var window = arguments.Size("size");
        var size = window ?? new SKSizeI((int)Canvas.Width, (int)Canvas.Height);
        using var session = new CampaignSession(
            arguments, (options, program) => new PictureHost(options, program, size.Width, size.Height));
        var host = (PictureHost)session.Host;
        var area = window is null && arguments.Option("home") is null ? AreaWithoutSheet : new SKRectI(0, 0, size.Width, size.Height);
        if (arguments.Option("sheet") is not null && arguments.Option("home") is not null)
        {
            Views.FindMenuAction(SheetType.sheet_item)!();
        }
        else if (arguments.Option("sheet") is not null)
        {
            area = window is null ? AreaWithSheet : area;
            host.Game.World.Camera.Reframe(800, 1, 0);
        }

        host.RunSeconds(arguments.Number("after", 0));
        if (arguments.Option("skills") is not null)
        {
            // Waits until one of these skills is cast.
            var isCast = false;
            MessengerExtension.Sub(MessageId.skill_active, _ => isCast = true);
            host.RunUntil(() => isCast);
        }
        else if (arguments.Option("own") is not null)
        {
            host.RunUntil(static () => ManagerModeBase.Instance?.Player?.CharacterStateController.CurrentState is PlayerSkillState);
        }

        if (arguments.Option("reach") is not null && ManagerModeBase.Instance?.Player is { CharacterBehaviour: PlayerBehaviour hero })
        {
            hero.Object.Add(new CircleOutline(SKColors.Red, hero.AttackDistance));
            hero.Object.Add(new CircleOutline(SKColors.Yellow, hero.DashDistance));
        }

        var count = arguments.Number("count", 16);
        var columns = Math.Min(arguments.Number("columns", 4), count);
        var width = arguments.Number("width", 480);
        var height = width * area.Height / area.Width;
        using var strip = SKSurface.Create(new SKImageInfo(width * columns, height * ((count + columns - 1) / columns)));
        for (var i = 0; i < count; i++)
        {
            using var frame = host.Draw();
            var target = SKRect.Create(i % columns * width, i / columns * height, width - 4, height - 4);
            strip.Canvas.DrawImage(frame, area, target, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            host.RunSeconds(arguments.Number("seconds", 4) / (double)count);
        }

        strip.Save(arguments[0]);
        return 0;
    }
}
