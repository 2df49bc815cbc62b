/*
 * Runs one phase of update over a sorted list of components. Offer only queues a newcomer, and Run
 * merges the queue in before it walks the list, so a component offered during a walk gets its
 * first call in the next Run. Members that no longer take updates are skipped, then removed after
 * the walk.
 */
using System.Runtime.InteropServices;

namespace Zuvan.Engine;

/// <summary>The components that take one kind of update, in callback order.</summary>
sealed class UpdateList(Callback phase)
{
    static readonly Comparer<Component> order = Comparer<Component>.Create(Component.InCallbackOrder);

    readonly List<Component> members = [];
    readonly List<Component> joining = [];
    int next;
    bool hasLeavers;

    public void Offer(Component component)
    {
        // A component that stopped and resumed before its removal still has the bit, and so keeps
        // its one entry.
        if ((component.Overrides & ~component.ListedIn & phase) == 0)
            return;
        component.ListedIn |= phase;
        joining.Add(component);
    }

    public void Run()
    {
        // The search must miss, since ~ turns only a miss into an insertion index; that holds as
        // long as no two components share a Sequence.
        foreach (Component component in joining)
            members.Insert(~members.BinarySearch(component, order), component);
        joining.Clear();

        next = 0;
        while (next < members.Count)
        {
            try
            {
                RunRemaining();
            }
            catch (Exception e)
            {
                Log.Exception(e, members[next - 1]);
            }
        }

        if (hasLeavers)
            DropLeavers();
    }

    void RunRemaining()
    {
        Span<Component> all = CollectionsMarshal.AsSpan(members);
        for (int i = next; i < all.Length; i++)
        {
            // Moving on before the call lets Run resume after a thrower: if index 2 throws, next
            // is 3 and the log names index 2.
            next = i + 1;
            if (all[i].TakesUpdates)
                all[i].RunUpdate(phase);
            else
                hasLeavers = true;
        }
    }

    void DropLeavers()
    {
        int kept = 0;
        for (int i = 0; i < members.Count; i++)
        {
            if (members[i].TakesUpdates)
                members[kept++] = members[i];
            else
                members[i].ListedIn &= ~phase;
        }

        members.RemoveRange(kept, members.Count - kept);
        hasLeavers = false;
    }
}
