using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The player's input. Hosts and tests add events, and the interface reads them once per frame.</summary>
public sealed class Input
{
    private readonly List<InputEvent> arrivingEvents = [];
    private readonly List<InputEvent> events = [];
    private readonly List<Pointer> pointers = [];
    private bool isBackArriving;
    private bool isBackPending;

    /// <summary>The events that arrived between the last frame and this one, in order.</summary>
    public IReadOnlyList<InputEvent> Events => events;

    /// <summary>The mouse while it is over the window, and all fingers that touch the screen.</summary>
    public IReadOnlyList<Pointer> Pointers => pointers;

    /// <summary>Whether a finger or the mouse button was down at any time since the last frame.</summary>
    public bool IsTouched { get; private set; }

    /// <summary>
    /// The area of the text that is being edited, in canvas units, or null if there is none. Text fields set and clear
    /// it; the system's input method opens its window beside it.
    /// </summary>
    public SKRect? TextArea { get; set; }

    /// <summary>Whether Escape or a back key was released in this frame, and has not been handled yet.</summary>
    public bool IsBackPending => isBackPending;

    /// <summary>Returns true once for each release of Escape or a back key: the first caller handles it.</summary>
    public bool ConsumeBack()
    {
        var wasPending = isBackPending;
        isBackPending = false;
        return wasPending;
    }

    public void Down(Vector2 position, int pointer = 0) => AddPointerEvent(InputKind.Down, position, pointer);

    public void Move(Vector2 position, int pointer = 0) => AddPointerEvent(InputKind.Move, position, pointer);

    public void Up(Vector2 position, int pointer = 0) => AddPointerEvent(InputKind.Up, position, pointer);

    /// <summary>Removes a pointer. The press or drag that it began ends without effect.</summary>
    public void Cancel(int pointer = 0) => AddPointerEvent(InputKind.Cancel, default, pointer);

    public void Wheel(Vector2 position, Vector2 notches) =>
        arrivingEvents.Add(new InputEvent(InputKind.Wheel) { Position = position, Wheel = notches });

    public void Press(Key key, KeyModifiers modifiers = KeyModifiers.None) =>
        arrivingEvents.Add(new InputEvent(InputKind.Key) { Key = key, Modifiers = modifiers });

    public void Type(string text) => arrivingEvents.Add(new InputEvent(InputKind.Text) { Text = text });

    public void Compose(string text, int cursor) =>
        arrivingEvents.Add(new InputEvent(InputKind.Composition) { Text = text, Cursor = cursor });

    /// <summary>Reports that Escape or a back key was released.</summary>
    public void PressBack() => isBackArriving = true;

    /// <summary>Begins a frame with the events that arrived since the last one.</summary>
    internal void NextFrame()
    {
        events.Clear();
        events.AddRange(arrivingEvents);
        arrivingEvents.Clear();
        isBackPending = isBackArriving;
        isBackArriving = false;

        IsTouched = false;
        foreach (var pointer in pointers)
        {
            IsTouched |= pointer.IsDown;
        }

        foreach (var inputEvent in events)
        {
            UpdatePointer(inputEvent);
        }
    }

    private void AddPointerEvent(InputKind kind, Vector2 position, int pointer)
    {
        var inputEvent = new InputEvent(kind) { Pointer = pointer, Position = position };

        // A mouse reports up to a thousand moves per second. Of consecutive moves, only the last one is needed.
        if (kind == InputKind.Move && arrivingEvents.Count > 0 &&
            arrivingEvents[^1] is { Kind: InputKind.Move } last && last.Pointer == pointer)
        {
            arrivingEvents[^1] = inputEvent;
        }
        else
        {
            arrivingEvents.Add(inputEvent);
        }
    }

    private void UpdatePointer(in InputEvent inputEvent)
    {
        if (inputEvent.Kind > InputKind.Cancel)
        {
            return;
        }

        var index = 0;
        while (index < pointers.Count && pointers[index].Id != inputEvent.Pointer)
        {
            index++;
        }

        var isListed = index < pointers.Count;
        var isDown = inputEvent.Kind == InputKind.Down ||
                     (inputEvent.Kind == InputKind.Move && isListed && pointers[index].IsDown);
        if (isListed)
        {
            pointers.RemoveAt(index);
        }

        if (isDown || (inputEvent.Pointer == 0 && inputEvent.Kind != InputKind.Cancel))
        {
            pointers.Insert(index, new Pointer(inputEvent.Pointer, inputEvent.Position, isDown));
        }

        IsTouched |= isDown;
    }
}
