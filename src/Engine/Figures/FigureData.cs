using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The parts, joints, slots and motions of a cut-out figure, shared by all figures with the same drawing.
/// </summary>
internal sealed class FigureData
{
    public const string Root = "root";
    private readonly Dictionary<string, Motion> motions = [];
    private readonly Dictionary<string, FigureSkin> skins = [];

    /// <param name="drawing">The drawing. Null gives a figure without parts, whose motions still take their
    /// time.</param>
    /// <param name="rig">The motions of its rig.</param>
    /// <param name="own">The motions that only this figure has, or that differ from those of its rig.</param>
    public FigureData(Drawing? drawing, MotionFile rig, MotionFile own)
    {
        Drawing = drawing;
        Box = drawing?.Box ?? SKRect.Empty;
        Ground = FindGround(drawing);
        var parts = new List<FigurePart> { new(Root, Root, Ground) };
        var pieces = new List<FigurePiece>();
        foreach (var element in drawing?.Root.Elements() ?? [])
        {
            if ((string?)element.Attribute("data-part") is { } name)
            {
                Cut(element, name, parts, pieces, own, rig);
            }
            else if ((string?)element.Attribute("data-slot") is { } slot)
            {
                if (element.HasElements)
                {
                    AddSlot(element, slot, 0, Matrix3x2.Identity, parts, pieces, own, rig);
                }
                else
                {
                    FindSlots(element, 0, Matrix3x2.Identity);
                }
            }
            else if (Stages.IsStage(element))
            {
                pieces.Add(new FigurePiece(parts.Count, $"stage{parts.Count}", [element]));
                parts.Add(new FigurePart(Stages.Name(parts.Count), Stages.Name(parts.Count), Ground));
            }
        }

        Parts = [.. parts];
        Pieces = [.. pieces];
        Order = LinkParts(own, rig);
        var stages = drawing is null ? [] : Stages.Read(drawing);
        foreach (var definition in own.Motions.Values.Concat(rig.Motions.Values).Concat(stages))
        {
            motions.TryAdd(definition.Name, Bind(definition));
        }
    }

    public Drawing? Drawing { get; }

    public SKRect Box { get; }

    /// <summary>The point of the ground between the feet, around which the whole figure turns.</summary>
    public Vector2 Ground { get; }

    /// <summary>The parts; the first is the whole figure.</summary>
    public FigurePart[] Parts { get; }

    /// <summary>What is drawn, from back to front.</summary>
    public FigurePiece[] Pieces { get; }

    /// <summary>The parts in an order in which each comes after the one it moves with.</summary>
    public int[] Order { get; }

    /// <summary>
    /// Points that move with a part, such as the muzzle from which projectiles start, or with the whole figure.
    /// </summary>
    public List<(string Name, int Part, Matrix3x2 Place)> Slots { get; } = [];

    public bool Has(string motion) => motions.ContainsKey(motion);

    /// <summary>
    /// The motion of a name. A missing one is a short rest, so that callers that wait for its end go on.
    /// </summary>
    public Motion this[string name]
    {
        get
        {
            if (!motions.TryGetValue(name, out var motion))
            {
                Log.WarningOnce($"{Drawing?.Key ?? "A figure without a drawing"} has no motion called {name}.");
                motions[name] = motion = new Motion(name, 0.3f);
            }

            return motion;
        }
    }

    /// <summary>Where a slot stands in the drawing.</summary>
    public Matrix3x2 Slot(string name) => Slots.Find(slot => slot.Name == name).Place;

    public int Find(string part) => Array.FindIndex(Parts, one => one.Name == part);

    /// <summary>The pictures of the parts with some colour ramps swapped.</summary>
    public FigureSkin Skin(string ramps)
    {
        if (!skins.TryGetValue(ramps, out var skin))
        {
            skins[ramps] = skin = new FigureSkin(Game.Current.Pictures, Drawing!, Pieces, ramps);
        }

        return skin;
    }

    private static Vector2 FindGround(Drawing? drawing)
    {
        if (drawing is null)
        {
            return Vector2.Zero;
        }

        if (drawing["origin"] is { } origin)
        {
            return Point(origin);
        }

        return (drawing["rig"] is null ? 0 : drawing.Box.Width) switch
        {
            400 => new Vector2(205, 388),
            360 => new Vector2(180, 338),
            720 => new Vector2(350, 640),
            260 => new Vector2(128, 246),
            _ => new Vector2(drawing.Box.MidX, drawing.Box.MidY),
        };
    }

    // A slot with a picture in it is a part of its own, and splits its part into a piece behind it and one before it.
    private void Cut(XElement element, string name, List<FigurePart> parts, List<FigurePiece> pieces, MotionFile own,
        MotionFile rig)
    {
        var index = parts.Count;
        parts.Add(new FigurePart(name, KeysOf(name, own, rig), Pivot(element)));
        var transform = PlaceOf(element);
        var elements = new List<XElement>();
        foreach (var child in element.Elements())
        {
            if ((string?)child.Attribute("data-slot") is { } slot && child.HasElements)
            {
                Finish();
                AddSlot(child, slot, index, transform, parts, pieces, own, rig);
            }
            else
            {
                elements.Add(child);
                FindSlots(child, index, transform);
            }
        }

        Finish();

        void Finish()
        {
            if (elements.Count > 0)
            {
                pieces.Add(new FigurePiece(index, $"{name}{pieces.Count}", [.. elements]));
                elements.Clear();
            }
        }
    }

    private void AddSlot(XElement element, string slot, int on, in Matrix3x2 transform, List<FigurePart> parts, List<FigurePiece> pieces,
        MotionFile own, MotionFile rig)
    {
        var held = parts.Count;
        parts.Add(new FigurePart(slot, KeysOf(slot, own, rig), Pivot(element)) { Parent = on });
        pieces.Add(new FigurePiece(held, slot, [element]) { Slot = slot });
        Slots.Add((slot, held, PlaceOf(element) * transform));
        FindSlots(element, held, transform);
    }

    private void FindSlots(XElement element, int part, in Matrix3x2 outer)
    {
        var transform = PlaceOf(element) * outer;
        if ((string?)element.Attribute("data-slot") is { } slot && !element.HasElements)
        {
            // The slot's own transform is left out: it is for what the slot may hold.
            var point = Vector2.Transform(Pivot(element), outer);
            var same = Slots.Count(one => one.Name.StartsWith(slot, StringComparison.Ordinal));
            Slots.Add((same == 0 ? slot : $"{slot}{same + 1}", part, Matrix3x2.CreateTranslation(point)));
        }

        foreach (var child in element.Elements())
        {
            FindSlots(child, part, transform);
        }
    }

    private static Vector2 Pivot(XElement element) =>
        (string?)element.Attribute("data-pivot") is { } pivot ? Point(pivot) : Vector2.Zero;

    private static Vector2 Point(string text) =>
        Drawing.Numbers(text) is [var x, var y, ..] ? new Vector2(x, y) : Vector2.Zero;

    private static Matrix3x2 PlaceOf(XElement element)
    {
        var transform = DrawingPen.Transform((string?)element.Attribute("transform"));
        return new Matrix3x2(transform.ScaleX, transform.SkewY, transform.SkewX, transform.ScaleY, transform.TransX, transform.TransY);
    }

    private static string KeysOf(string part, MotionFile own, MotionFile rig) =>
        own.Names.GetValueOrDefault(part) ?? rig.Names.GetValueOrDefault(part) ?? part;

    private int[] LinkParts(MotionFile own, MotionFile rig)
    {
        for (var i = 1; i < Parts.Length; i++)
        {
            var up = ParentOf(Parts[i].Name) ?? ParentOf(Parts[i].Keys);
            for (var steps = 0; up is not null && steps < 16; steps++)
            {
                var found = Find(up);
                found = found < 0 ? Array.FindIndex(Parts, one => one.Keys == up) : found;
                if (found >= 0 && found != i)
                {
                    Parts[i].Parent = found;
                    break;
                }

                up = ParentOf(up);
            }
        }

        var order = new List<int> { 0 };
        for (var i = 1; i < Parts.Length; i++)
        {
            Place(i, 0);
        }

        return [.. order];

        string? ParentOf(string part) => own.Parents.GetValueOrDefault(part) ?? rig.Parents.GetValueOrDefault(part);

        void Place(int part, int depth)
        {
            if (order.Contains(part))
            {
                return;
            }

            if (depth > Parts.Length)
            {
                // The parents form a cycle: this part moves with the whole figure instead.
                Parts[part].Parent = 0;
            }

            Place(Parts[part].Parent, depth + 1);
            if (!order.Contains(part))
            {
                order.Add(part);
            }
        }
    }

    private Motion Bind(MotionFile.MotionDefinition definition)
    {
        var leg = Array.Find(Parts, static part => part.Name is "leg_near" or "leg_fn");
        return new Motion(definition.Name, definition.Length)
        {
            Loops = definition.Loops,
            Mix = definition.Mix,
            Stride = definition.Stride.Ground + (leg is null ? 0 : definition.Stride.PerLeg * (Ground.Y - leg.Pivot.Y)),
            Events = [.. definition.Events],
            Curves =
            [
                .. from line in definition.Curves
                   from part in Enumerable.Range(0, Parts.Length)
                   where Parts[part].Keys == line.Part
                   select new MotionCurve(part, line.Channel, line.Keys),
            ],
        };
    }
}

/// <summary>A part of a figure: one stiff piece that turns around its pivot.</summary>
/// <param name="Name">What the drawing calls it.</param>
/// <param name="Keys">The name under which motions have its keys: its own, or that of another part.</param>
/// <param name="Pivot">The joint, in canvas units.</param>
internal sealed record FigurePart(string Name, string Keys, Vector2 Pivot)
{
    /// <summary>The index of the part it moves with.</summary>
    public int Parent { get; set; }
}

/// <summary>Successive elements of one part, which are drawn as one picture.</summary>
internal sealed record FigurePiece(int Part, string Name, XElement[] Elements)
{
    /// <summary>The slot whose picture this is, if it can be exchanged.</summary>
    public string? Slot { get; init; }
}
