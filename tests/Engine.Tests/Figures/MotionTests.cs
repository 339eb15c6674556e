/*
 * Checks the arithmetic of motions through the poses they give to a figure. Most tests write a
 * short motion as JSON, play it on a figure, advance the time and read PoseOffset or a slot
 * position. The cases cover easing, keys, nested parts, blending, tracks and the speed of a run.
 * Offsets are in units of the drawing, with y pointing down.
 */
using System.Numerics;
using System.Xml.Linq;
using Xunit;

namespace Engine.Tests;

public class MotionTests
{
    [Theory]
    [InlineData(Ease.Smooth, 0.15625)]
    [InlineData(Ease.Linear, 0.25)]
    [InlineData(Ease.In, 0.0625)]
    [InlineData(Ease.Out, 0.4375)]
    [InlineData(Ease.Snap, 0.68359375)]
    [InlineData(Ease.Back, 0.8174097)]
    public void Easing_curves_lead_from_0_to_1(Ease ease, float valueAtQuarter)
    {
        Assert.Equal(0, ease.At(0), 5);
        // At a quarter, In gives 0.25² = 0.0625, Out gives 1 - 0.75² = 0.4375 and Snap gives 1 -
        // 0.75⁴ = 0.68359375.
        Assert.Equal(valueAtQuarter, ease.At(0.25f), 5);
        Assert.Equal(1, ease.At(1), 5);
    }

    [Theory]
    [InlineData(false, "[[0.2, 10], [0.6, 30, 'linear']]", 0, 10)]
    [InlineData(false, "[[0.2, 10], [0.6, 30, 'linear']]", 0.3, 15)]
    [InlineData(false, "[[0.2, 10], [0.6, 30, 'linear']]", 0.9, 30)]
    [InlineData(true, "[[0.2, 10, 'linear'], [0.6, 30, 'in']]", 0.4, 15)]
    [InlineData(true, "[[0.2, 10, 'linear'], [0.6, 30, 'in']]", 0.9, 20)]
    [InlineData(true, "[[0.2, 10, 'linear'], [0.6, 30, 'in']]", 1.1, 13.333)]
    [InlineData(true, "[[0.5, 7]]", 0.1, 7)]
    public void Pose_holds_the_first_and_last_key_unless_the_motion_loops(bool loop, string keys, float time, float expectedX)
    {
        // A key is a time, a value and optionally an ease, which shapes the way to this key and
        // not from it. In the loop, 0.4 is halfway to the key with "in": 10 + 20 * 0.25 = 15. From
        // 0.6 the value returns to the first key of the next cycle at 1.2, so 0.9 is halfway back
        // and gives 20.
        var figure = TestFigure.Make($$"""
            "go": { "length": 1, "loop": {{(loop ? "true" : "false")}},
                    "parts": { "root": { "x": {{keys.Replace('\'', '"')}} } } }
            """);

        figure.Play("go");
        figure.Advance(time);

        Assert.Equal(expectedX, figure.PoseOffset.X, 2);
    }

    // A point is first scaled, then rotated, then moved, and then transformed by the parents of its part.
    [Theory]
    [InlineData("", "wrist", 30, -50)]
    [InlineData(""" "arm": { "turn": [[0, 90]], "sx": [[0, 2]], "y": [[0, 5]] } """, "wrist", 0, 15)]
    [InlineData(""" "arm": { "turn": [[0, 90]], "sx": [[0, 2]], "y": [[0, 5]] } """, "fingers", 0, 35)]
    [InlineData(""" "hand": { "turn": [[0, -90]] } """, "fingers", 30, -60)]
    [InlineData(""" "root": { "sy": [[0, 0.5]], "x": [[0, 4]] }, "arm": { "turn": [[0, 180]] } """, "fingers", -36, -25)]
    [InlineData(""" "body": { "turn": [[0, 90]] } """, "collar", 50, 0)]
    [InlineData(""" "body": { "turn": [[0, 90]] } """, "wrist", 50, 30)]
    [InlineData(""" "beard": { "turn": [[0, 90]] }, "arm": { "x": [[0, 1]] } """, "wrist", 31, -50)]
    public void Parts_turn_around_their_pivots_and_move_with_their_parents(string parts, string slot, float expectedX, float expectedY)
    {
        var figure = TestFigure.Make($$""" "pose": { "length": 1, "parts": { {{parts}} } } """,
            """ "parents": { "arm": "sleeve", "sleeve": "body", "hand": "arm" }, "names": { "coat": "body" }, """);

        figure.Play("pose");
        // The arm has its pivot at (0, -50), 30 units from the wrist. Doubled and turned by 90
        // degrees, the wrist lies 60 below the pivot, and the move by 5 leads to (0, 15). The turn
        // of "body" reaches the wrist through "sleeve" and "arm", while that of "beard" must not.
        Assert.Equal(new Vector2(expectedX, expectedY), figure.RoundedSlotPosition(slot));

        figure.FacesLeft = true;
        // Facing left mirrors the finished pose around the origin, so only the sign of x changes.
        Assert.Equal(new Vector2(-expectedX, expectedY), figure.RoundedSlotPosition(slot));
    }

    [Fact]
    public void New_motion_blends_from_the_present_pose()
    {
        var figure = TestFigure.Make("""
            "somersault": { "length": 1, "parts": { "root": { "turn": [[0, 0], [1, 370, "linear"]], "y": [[0, -8]] } } },
            "stand": { "length": 1, "mix": 0.2, "parts": { "root": { "x": [[0, 20]] } } }
            """);

        figure.Play("somersault");
        Assert.Equal(new Vector2(0, -8), figure.PoseOffset);
        figure.Advance(1);
        figure.Play("stand");
        // At the start of the blend the old pose still counts fully, so the figure does not jump
        // when a motion begins.
        Assert.Equal(new Vector2(0, -8), figure.PoseOffset);
        figure.Advance(0.1f);

        // Half of the mix time of 0.2 has passed, so x is halfway from 0 to 20 and y halfway from
        // -8 to 0.
        Assert.Equal(new Vector2(10, -4), figure.PoseOffset);
        // Full turns are dropped before blending: 370 degrees count as 10, and half of that is 5.
        // Without this the figure would be at 185 degrees and spin back. The collar is 50 units
        // above the pivot, which gives the sine its factor.
        Assert.Equal(MathF.Sin(5 * MathF.PI / 180) * 50 + 10, figure.SlotPosition("collar").X, 2);
        figure.Advance(0.1f);
        Assert.Equal(new Vector2(20, 0), figure.PoseOffset);
    }

    [Fact]
    public void Motions_on_other_tracks_are_added_to_the_body_motion()
    {
        var figure = TestFigure.Make("""
            "run": { "length": 1, "parts": { "root": { "x": [[0, 5]] }, "arm": { "sx": [[0, 2]], "turn": [[0, 30]] } } },
            "vfx": { "length": 1, "mix": 0, "parts": { "root": { "x": [[0, 2]] }, "arm": { "sx": [[0, 3]], "turn": [[0, 60]] } } }
            """);

        figure.Play("run");
        figure.Play("vfx", track: 2);
        // Offsets and turns are added, but scales are multiplied: 5 + 2 = 7, 30 + 60 = 90 degrees
        // and 2 * 3 = 6. The wrist is then 6 * 30 = 180 below the pivot of the arm at y = -50,
        // thus at 130.
        Assert.Equal(new Vector2(7, 130), figure.RoundedSlotPosition("wrist"));

        figure.Clear(2);
        figure.Clear(Figure.BodyTrack);
        Assert.Equal(new Vector2(30, -50), figure.RoundedSlotPosition("wrist"));
    }

    [Theory]
    [InlineData(0, 0.25f)]
    [InlineData(60, 0.375f)]
    [InlineData(120, 0.75f)]
    public void Run_speed_follows_the_ground_speed(float speed, float cycleShare)
    {
        // One loop takes a second and covers 80 units: 30 of its own, and 50 for the length of the leg.
        const string drawing = """<svg data-origin="50 100"><g data-part="leg_near" data-pivot="50 50"/></svg>""";
        // The x of the root rises from 0 to 1 and so shows which share of the cycle has passed.
        // Its last key is just before 1, because time 1 is already the start of the next cycle.
        const string motions = """
            { "motions": { "run": { "length": 1, "loop": true, "stride": [30, 1],
              "parts": { "root": { "x": [[0, 0], [0.999, 1, "linear"]] } } } } }
            """;
        var figure = new Figure(new FigureData(new Drawing("runner", XElement.Parse(drawing), default),
            MotionFile.Parse(motions), MotionFile.Empty));
        figure.GroundSpeed = speed;

        figure.Play("run");
        figure.Advance(speed == 0 ? 0.25f : 0.5f);

        // At speed 60 the cycle runs at 60 / 80 = 0.75 of its pace, so half a second gives 0.375.
        // At 120 it is 1.5 times the pace and gives 0.75. At 0 the motion does not freeze but
        // keeps its normal pace, so 0.25 seconds give 0.25.
        Assert.Equal(cycleShare, figure.PoseOffset.X, 2);
    }
}
