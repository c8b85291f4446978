namespace Tumblebox;

/// <summary>Somebody in a list by rank: the place, on metal for the first three, and who it is. The player's own row is green.</summary>
public abstract class RankedRow : Component
{
    [Part] Label m_rankText = null!;
    [Part] Label m_nameText = null!;
    [Part] PlayerFace m_face = null!;
    [Part] SceneObject m_background = null!;
    [Part] SceneObject m_backgroundPlayer = null!;
    [Part] SceneObject m_rankBackground = null!;
    [Part] SceneObject m_rankBackgroundFirst = null!;
    [Part] SceneObject m_rankBackgroundSecond = null!;
    [Part] SceneObject m_rankBackgroundThird = null!;

    /// <param name="rank">Counted from 1.</param>
    /// <param name="caption">Stands there in place of the name.</param>
    protected void Show(int rank, string name, bool isOwn, string? caption = null)
    {
        m_background.SetActive(!isOwn);
        m_backgroundPlayer.SetActive(isOwn);
        m_rankBackground.SetActive(rank > 3);
        m_rankBackgroundFirst.SetActive(rank == 1);
        m_rankBackgroundSecond.SetActive(rank == 2);
        m_rankBackgroundThird.SetActive(rank == 3);
        m_rankText.text = rank.ToString();
        m_nameText.text = caption ?? name;
        m_face.Show(name);
    }
}
