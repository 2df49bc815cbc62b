/*
 * Keeps in activePage the index of the child that shows. OnCreate takes it from the first page
 * already active and wires the buttons, whose clicks reach Turn and then UpdatePages.
 */
namespace Zuvan;

/// <summary>Shows one child of an element at a time, and goes round them with two buttons.</summary>
public sealed class UGUIPagination : Component
{
    public Button? buttonPrev, buttonNext;
    public SceneObject? pagesParent;
    public int activePage;

    IReadOnlyList<SceneObject> Pages => pagesParent?.Children ?? [];

    public void UpdatePages()
    {
        for (int i = 0; i < Pages.Count; i++)
            Pages[i].Active = i == activePage;
    }

    public void OnPrevClick() => Turn(-1);

    public void OnNextClick() => Turn(1);

    protected override void OnCreate()
    {
        buttonPrev?.Clicked.Add(OnPrevClick);
        buttonNext?.Clicked.Add(OnNextClick);
        activePage = Pages.FirstOrDefault(page => page.Active)?.SiblingIndex ?? activePage;
        UpdatePages();
    }

    void Turn(int step)
    {
        if (!IsRunning || Pages.Count == 0)
            return;
        // Adding the count keeps the remainder from going negative: of 3 pages, back from 0 gives
        // (0 - 1 + 3) % 3 = 2.
        activePage = (activePage + step + Pages.Count) % Pages.Count;
        UpdatePages();
    }
}
