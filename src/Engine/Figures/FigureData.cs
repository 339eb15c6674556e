using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Engine;

/// <summary>The parts, slots and motions of a cut-out figure, shared by all figures with the same drawing.</summary>
/// <remarks>
/// The attributes of the drawing that define parts and slots are described in content/art/README.md, and how parts move
/// together in content/motions/README.md.
/// </remarks>
internal sealed class FigureData
{
    /// <summary>The name of the first part, which is the whole figure.</summary>
    public const string Root = "root";
    private readonly Dictionary<string, Motion> motions = [];
    private readonly Dictionary<string, FigureSkin> skins = [];

    /// <param name="drawing">The drawing. If null, the figure has no parts, but its motions take their time all the
    /// same.</param>
    /// <param name="rig">The motions of its rig.</param>
    /// <param name="ownMotions">The motions that only this figure has, which also replace those of the rig.</param>
    public FigureData(Drawing? drawing, MotionFile rig, MotionFile ownMotions)
    {
        Drawing = drawing;
        Box = drawing?.Box ?? SKRect.Empty;
        GroundPoint = FindGround(drawing);
        var parts = new List<FigurePart> { new(Root, Root, GroundPoint) };
        var pieces = new List<FigurePiece>();
        foreach (var element in drawing?.Root.Elements() ?? [])
        {
            if ((string?)element.Attribute("data-part") is { } name)
            {
                AddPart(element, name, parts, pieces, ownMotions, rig);
            }
            else if ((string?)element.Attribute("data-slot") is { } slot)
            {
                if (element.HasElements)
                {
                    AddSlot(element, slot, 0, Matrix3x2.Identity, parts, pieces, ownMotions, rig);
                }
                else
                {
                    FindSlots(element, 0, Matrix3x2.Identity);
                }
            }
            else if (EffectStages.IsStage(element))
            {
                pieces.Add(new FigurePiece(parts.Count, $"stage{parts.Count}", [element]));
                parts.Add(new FigurePart(EffectStages.GetName(parts.Count), EffectStages.GetName(parts.Count), GroundPoint));
            }
        }

        Parts = [.. parts];
        Pieces = [.. pieces];
        ParentsFirst = LinkParts(ownMotions, rig);
        var stages = drawing is null ? [] : EffectStages.CreateMotions(drawing);
        foreach (var definition in ownMotions.Motions.Values.Concat(rig.Motions.Values).Concat(stages))
        {
            motions.TryAdd(definition.Name, AdaptMotion(definition));
        }
    }

    public Drawing? Drawing { get; }

    public SKRect Box { get; }

    /// <summary>The ground point between the feet in the drawing, around which the whole figure turns.</summary>
    public Vector2 GroundPoint { get; }

    /// <summary>The parts; the first is the whole figure.</summary>
    public FigurePart[] Parts { get; }

    /// <summary>The pictures of the parts, from back to front.</summary>
    public FigurePiece[] Pieces { get; }

    /// <summary>The indices of the parts, in an order in which each part comes after its parent.</summary>
    public int[] ParentsFirst { get; }

    /// <summary>
    /// Points that move with a part, such as the muzzle where projectiles start, or with the whole figure. The matrix
    /// converts the space of the slot to that of the drawing.
    /// </summary>
    public List<(string Name, int Part, Matrix3x2 Transform)> Slots { get; } = [];

    public bool Has(string motion) => motions.ContainsKey(motion);

    /// <summary>
    /// The motion with a name. A missing one is a short pause, so that callers that wait for its end continue.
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

    /// <summary>Returns the matrix of a slot.</summary>
    public Matrix3x2 GetSlotTransform(string name) => Slots.Find(slot => slot.Name == name).Transform;

    /// <summary>Returns the index of a part, or -1.</summary>
    public int Find(string part) => Array.FindIndex(Parts, candidate => candidate.Name == part);

    /// <summary>Returns the sprites of the figure with some colour ramps swapped.</summary>
    public FigureSkin GetSkin(string ramps)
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
            return ReadPoint(origin);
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

    // A slot with a picture in it becomes a part of its own. It splits the part that contains it into a piece behind
    // the slot and one in front of it.
    private void AddPart(XElement element, string name, List<FigurePart> parts, List<FigurePiece> pieces, MotionFile ownMotions,
        MotionFile rig)
    {
        var index = parts.Count;
        parts.Add(new FigurePart(name, GetNameInMotions(name, ownMotions, rig), ReadPivot(element)));
        var transform = TransformOf(element);
        var elements = new List<XElement>();
        foreach (var child in element.Elements())
        {
            if ((string?)child.Attribute("data-slot") is { } slot && child.HasElements)
            {
                AddPiece();
                AddSlot(child, slot, index, transform, parts, pieces, ownMotions, rig);
            }
            else
            {
                elements.Add(child);
                FindSlots(child, index, transform);
            }
        }

        AddPiece();

        void AddPiece()
        {
            if (elements.Count > 0)
            {
                pieces.Add(new FigurePiece(index, $"{name}{pieces.Count}", [.. elements]));
                elements.Clear();
            }
        }
    }

    private void AddSlot(XElement element, string slot, int parent, in Matrix3x2 transform, List<FigurePart> parts,
        List<FigurePiece> pieces, MotionFile ownMotions, MotionFile rig)
    {
        var index = parts.Count;
        parts.Add(new FigurePart(slot, GetNameInMotions(slot, ownMotions, rig), ReadPivot(element)) { Parent = parent });
        pieces.Add(new FigurePiece(index, slot, [element]) { Slot = slot });
        Slots.Add((slot, index, TransformOf(element) * transform));
        FindSlots(element, index, transform);
    }

    // Adds the slots without a picture that an element and its descendants have.
    private void FindSlots(XElement element, int part, in Matrix3x2 parentTransform)
    {
        var transform = TransformOf(element) * parentTransform;
        if ((string?)element.Attribute("data-slot") is { } slot && !element.HasElements)
        {
            // The slot's own transform is ignored, because it is meant for a picture in the slot.
            var point = Vector2.Transform(ReadPivot(element), parentTransform);
            var sameNameCount = Slots.Count(candidate => candidate.Name.StartsWith(slot, StringComparison.Ordinal));
            Slots.Add((sameNameCount == 0 ? slot : $"{slot}{sameNameCount + 1}", part, Matrix3x2.CreateTranslation(point)));
        }

        foreach (var child in element.Elements())
        {
            FindSlots(child, part, transform);
        }
    }

    private static Vector2 ReadPivot(XElement element) =>
        (string?)element.Attribute("data-pivot") is { } pivot ? ReadPoint(pivot) : Vector2.Zero;

    private static Vector2 ReadPoint(string text) =>
        Drawing.ParseNumbers(text) is [var x, var y, ..] ? new Vector2(x, y) : Vector2.Zero;

    private static Matrix3x2 TransformOf(XElement element)
    {
        var transform = DrawingPen.ParseTransform((string?)element.Attribute("transform"));
        return new Matrix3x2(transform.ScaleX, transform.SkewY, transform.SkewX, transform.ScaleY, transform.TransX, transform.TransY);
    }

    private static string GetNameInMotions(string part, MotionFile ownMotions, MotionFile rig) =>
        ownMotions.NamesInMotions.GetValueOrDefault(part) ?? rig.NamesInMotions.GetValueOrDefault(part) ?? part;

    /// <summary>Sets the parent of each part. Returns the indices of the parts with parents first.</summary>
    private int[] LinkParts(MotionFile ownMotions, MotionFile rig)
    {
        for (var i = 1; i < Parts.Length; i++)
        {
            var parentName = ParentOf(Parts[i].Name) ?? ParentOf(Parts[i].NameInMotions);
            for (var steps = 0; parentName is not null && steps < 16; steps++)
            {
                var parentIndex = Find(parentName);
                parentIndex = parentIndex < 0 ? Array.FindIndex(Parts, candidate => candidate.NameInMotions == parentName) : parentIndex;
                if (parentIndex >= 0 && parentIndex != i)
                {
                    Parts[i].Parent = parentIndex;
                    break;
                }

                parentName = ParentOf(parentName);
            }
        }

        var order = new List<int> { 0 };
        for (var i = 1; i < Parts.Length; i++)
        {
            AddAfterParent(i, 0);
        }

        return [.. order];

        string? ParentOf(string part) => ownMotions.Parents.GetValueOrDefault(part) ?? rig.Parents.GetValueOrDefault(part);

        void AddAfterParent(int part, int depth)
        {
            if (order.Contains(part))
            {
                return;
            }

            if (depth > Parts.Length)
            {
                // The parents form a cycle. This part gets the whole figure as its parent.
                Parts[part].Parent = 0;
            }

            AddAfterParent(Parts[part].Parent, depth + 1);
            if (!order.Contains(part))
            {
                order.Add(part);
            }
        }
    }

    /// <summary>Adapts a motion of a file to the parts and the length of the legs of this figure.</summary>
    private Motion AdaptMotion(MotionFile.MotionDefinition definition)
    {
        var leg = Array.Find(Parts, static part => part.Name is "leg_near" or "leg_fn");
        return new Motion(definition.Name, definition.Length)
        {
            Loops = definition.Loops,
            BlendSeconds = definition.BlendSeconds,
            Stride = definition.Stride.Ground + (leg is null ? 0 : definition.Stride.PerLeg * (GroundPoint.Y - leg.Pivot.Y)),
            Events = [.. definition.Events],
            Curves =
            [
                .. from curve in definition.Curves
                   from part in Enumerable.Range(0, Parts.Length)
                   where Parts[part].NameInMotions == curve.Part
                   select new MotionCurve(part, curve.Channel, curve.Keys),
            ],
        };
    }
}

/// <summary>A part of a figure, which moves as a whole.</summary>
/// <param name="Name">The name in the drawing.</param>
/// <param name="NameInMotions">The name under which motions have its keys, which can be that of another part.</param>
/// <param name="Pivot">The point around which the part turns, in the drawing.</param>
internal sealed record FigurePart(string Name, string NameInMotions, Vector2 Pivot)
{
    /// <summary>The index of the part with which this one moves.</summary>
    public int Parent { get; set; }
}

/// <summary>Successive elements of one part, which form one picture.</summary>
/// <param name="Part">The index of the part.</param>
/// <param name="Name">The name of the picture.</param>
/// <param name="Elements">The elements.</param>
internal sealed record FigurePiece(int Part, string Name, XElement[] Elements)
{
    /// <summary>The name of the slot that contains the picture, if it can be replaced.</summary>
    public string? Slot { get; init; }
}
