namespace Tumblebox;

/// <summary>A gift of spare lives, and who it is from.</summary>
public sealed class LivesBankElement : Component
{
    const string TEMPLATE_PATH = "Prefabs/UI/Elements/LivesBankElement";

    [Part] Label m_livesSourceText = null!;
    [Part] Label m_livesAmountText = null!;
    [Part] Label m_livesAmountOnLifeText = null!;
    [Part] SceneObject m_gift = null!;
    [Part] PlayerFace m_face = null!;
    [Part] Button m_useButton = null!;
    [Part] Toast m_toast = null!;

    int m_voucherIdx;
    Action<int> m_clickCallback = null!;

    public static LivesBankElement Create(Transform parent, LifeVoucher voucher, int index, Action<int> clickCallback)
    {
        var element = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<LivesBankElement>()!;
        element.Init(voucher, index, clickCallback);
        return element;
    }

    void Init(LifeVoucher voucher, int index, Action<int> clickCallback)
    {
        (m_voucherIdx, m_clickCallback) = (index, clickCallback);
        var isFromFriend = voucher.sourceType == LifeVoucher.SourceType.TEAM_MATE;
        m_gift.SetActive(!isFromFriend);
        m_face.sceneObject.SetActive(isFromFriend);
        m_face.Show(voucher.sourceData);
        if (isFromFriend)
            TextLocalization.Show(m_livesSourceText, "livesBankLivesSentYou", voucher.sourceData);
        else
            TextLocalization.Show(m_livesSourceText, "livesBankFreeLives");
        TextLocalization.Show(m_livesAmountText, voucher.count == 1 ? "livesBankLivesAmountSingular" : "livesBankLivesAmountPlural", voucher.count);
        m_livesAmountOnLifeText.text = $"{voucher.count}";
        m_useButton.AddListener(OnButtonClicked);
    }

    void OnButtonClicked()
    {
        if (LivesManager.areEnough)
            m_toast.Play();
        else
            m_clickCallback(m_voucherIdx);
    }
}
