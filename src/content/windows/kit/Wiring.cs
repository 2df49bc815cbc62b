namespace Vorlesk.Content;

/// <summary>
/// Hands elements to the game's components, and sets how they start. Wherever a type is asked for, it may be the element
/// itself, its rectangle, or the first component of that type on it or below it.
/// </summary>
public static class Wiring
{
    extension(SceneObject element)
    {
        public SceneObject Named(string name)
        {
            element.Name = name;
            return element;
        }

        /// <summary>Stores it in a field: <c>Label().Into(out bank.slotCount)</c>.</summary>
        public SceneObject Into<T>(out T field)
            where T : class?
        {
            field = element.As<T>();
            return element;
        }

        /// <summary>Stores one of its named parts in a field: <c>Bar(Theme.Health).Into("Fill", out frame.health)</c>.</summary>
        public SceneObject Into<T>(string part, out T field)
            where T : class?
        {
            field = element.Part(part).As<T>();
            return element;
        }

        public SceneObject AddTo<T>(ICollection<T> list)
            where T : class? => element.Set<T>(list.Add);

        /// <summary>Changes a component that it has already.</summary>
        public SceneObject Set<T>(Action<T> change)
            where T : class?
        {
            change(element.As<T>());
            return element;
        }

        public SceneObject Part(string name) =>
            element.FindInTree(name) ?? throw new InvalidOperationException($"{element} has no part called \"{name}\".");

        public T As<T>()
            where T : class? => element as T
            ?? element.GetAllInChildren<Component>(includeInactive: true).OfType<T>().FirstOrDefault()
            ?? throw new InvalidOperationException($"{element} holds no {typeof(T).Name}.");

        /// <summary>Makes anything a button, if it is none yet.</summary>
        public SceneObject OnClick(Action? clicked)
        {
            if (clicked is not null)
                element.Catching().GetOrAdd<Button>().Clicked.Add(clicked);
            return element;
        }

        /// <summary>For a button that is clicked on and on. Any other takes a double-click for one click.</summary>
        public SceneObject EachClick() => element.Set<Button>(button => button.CountsEachClick = true);

        /// <summary>For a button that costs something or cannot be undone, and asks no question first.</summary>
        public SceneObject Final() => element.Set<Button>(button => button.IsFinal = true);

        public SceneObject OnHover(Action entered, Action exited) => element.Catching().With<HoverSignals>(hover =>
        {
            hover.Entered.Add(entered);
            hover.Exited.Add(exited);
        });

        /// <summary>Return in a field.</summary>
        public SceneObject OnSubmit(Action<string> submitted) => element.Set<InputField>(input => input.Submitted.Add(submitted));

        public SceneObject OnEditEnded(Action<string> ended) => element.Set<InputField>(input => input.EditEnded.Add(ended));

        /// <summary>The most letters that its field takes.</summary>
        public SceneObject Limited(int length) => element.Set<InputField>(input => input.Limit = length);

        /// <summary>Lets only one of the toggles in it be on.</summary>
        public SceneObject Exclusive() => element.With<ToggleGroup>(group =>
            element.GetAllInChildren<Toggle>(includeInactive: true).ForEach(toggle => toggle.Group ??= group));

        /// <summary>Greys it for as long as a click would do nothing.</summary>
        public SceneObject UsableWhile(Func<bool> condition) => element.With<UsableWhile>(usable => usable.Condition = condition);

        public SceneObject Disabled() => element.Set<Control>(control => control.Interactable = false);

        public SceneObject Inactive() => element.Set<SceneObject>(self => self.Active = false);

        /// <summary>Gives it a canvas group, for the game to show and hide it by.</summary>
        public SceneObject Grouped() => element.GetOrAdd<CanvasGroup>().Owner;

        /// <summary>Starts it unseen but active, as a closed window is.</summary>
        public SceneObject Hidden() =>
            element.Grouped().Set<CanvasGroup>(group =>
            {
                group.Alpha = 0;
                group.BlocksPointer = false;
            });

        /// <summary>Makes its whole rectangle take the pointer, as labels and icons do not by themselves.</summary>
        public SceneObject Catching() =>
            element.GetAll<Visual>().Exists(visual => visual.CatchesPointer) ? element : element.With<HitArea>();

        /// <summary>Lets the pointer through all that is in it so far.</summary>
        public SceneObject ClickThrough()
        {
            element.GetAllInChildren<Visual>(includeInactive: true).ForEach(visual => visual.CatchesPointer = false);
            return element;
        }
    }
}
