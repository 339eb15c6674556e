using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class InputTests
{
    private readonly Input input = new();

    [Fact]
    public void Events_belong_to_the_next_frame_alone()
    {
        input.Down(new Vector2(1, 2));
        Assert.Empty(input.Events);

        input.NextFrame();
        Assert.Equal(InputKind.Down, Assert.Single(input.Events).Kind);

        input.NextFrame();
        Assert.Empty(input.Events);
        Assert.True(input.IsTouched);
    }

    [Fact]
    public void A_tap_within_one_frame_counts_as_a_touch()
    {
        input.Down(default, 1);
        input.Up(default, 1);
        input.NextFrame();
        Assert.True(input.IsTouched);
        Assert.Empty(input.Pointers);

        input.NextFrame();
        Assert.False(input.IsTouched);
    }

    [Fact]
    public void Fingers_move_apart_and_only_their_last_place_is_told()
    {
        input.Down(new Vector2(1, 0), 1);
        input.Down(new Vector2(2, 0), 2);
        for (var i = 0; i < 5; i++)
        {
            input.Move(new Vector2(1, i), 1);
        }

        input.Move(new Vector2(2, 9), 2);
        input.Cancel(2);
        input.NextFrame();

        Assert.Equal([InputKind.Down, InputKind.Down, InputKind.Move, InputKind.Move, InputKind.Cancel],
            input.Events.Select(happened => happened.Kind));
        Assert.Equal(new Pointer(1, new Vector2(1, 4), true), Assert.Single(input.Pointers));
    }

    [Fact]
    public void The_mouse_points_without_a_button_until_it_leaves()
    {
        input.Move(new Vector2(5, 5));
        input.NextFrame();
        Assert.Equal(new Pointer(0, new Vector2(5, 5), false), Assert.Single(input.Pointers));
        Assert.False(input.IsTouched);

        input.Cancel();
        input.NextFrame();
        Assert.Empty(input.Pointers);
    }

    [Fact]
    public void Back_is_answered_once_and_never_remembered()
    {
        input.Back();
        input.NextFrame();
        Assert.True(input.ConsumeBack());
        Assert.False(input.ConsumeBack());

        input.Back();
        input.NextFrame();
        input.NextFrame();
        Assert.False(input.ConsumeBack());
    }
}
