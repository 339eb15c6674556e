using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class InputTests
{
    private readonly Input input = new();

    [Fact]
    public void Events_are_listed_only_in_the_next_frame()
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
    public void A_press_and_release_within_one_frame_counts_as_a_touch()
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
    public void Only_the_last_of_consecutive_moves_of_a_finger_is_listed()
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
            input.Events.Select(inputEvent => inputEvent.Kind));
        Assert.Equal(new Pointer(1, new Vector2(1, 4), true), Assert.Single(input.Pointers));
    }

    [Fact]
    public void The_mouse_is_listed_without_a_button_until_it_leaves_the_window()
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
    public void Back_can_be_consumed_once_and_only_in_its_frame()
    {
        input.PressBack();
        input.NextFrame();
        Assert.True(input.ConsumeBack());
        Assert.False(input.ConsumeBack());

        input.PressBack();
        input.NextFrame();
        input.NextFrame();
        Assert.False(input.ConsumeBack());
    }
}
