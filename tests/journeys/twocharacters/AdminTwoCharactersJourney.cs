/*
 * Gives the first character admin rights, waits for them to arrive, then opens the admin panel and
 * its spawner and hands Leaves the conditions that this brings about.
 */
namespace Vorlesk.Journeys;

public sealed class AdminTwoCharactersJourney : TwoCharactersJourney
{
    protected override void PlayFirst()
    {
        Hero.Set(new Props { ["adminLevel"] = 5, ["gm"] = true });
        AwaitAnswer();
        UGUIAdminPanel.Instance!.Show();
        UGUIAdminPanel.Instance.ShowSpawner();
        Leaves(() => UGUIAdminPanel.Instance!.showing);
        Leaves(() => UGUIAdminPanel.Instance!.gmStatusText.Text == "Active");
        Leaves(() => UGUIMobCreator.Instance is { hasAccess: true } or { questTemplates.Count: > 0 });
    }
}
