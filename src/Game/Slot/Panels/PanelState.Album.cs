namespace Hotfix.Slot;

// The collect album of machines that have one: items fall with the symbols and buy the gifts on its pages.
public partial class PanelState
{
    public long collectTotalItemCount;
    public int collectCurrentRound;
    public List<PageInfo>? collectPageInfos;

    /// <summary>The items on the last result's cells.</summary>
    public List<ItemInfo>? collectItemSymbolInfos;

    /// <summary>The page that is shown, and the gift that was chosen on it.</summary>
    public int collectPageIndex;
    public int collectGiftIndex;

    /// <summary>Both are a <see cref="CollectPageStatusType"/>.</summary>
    public int collectCurrentPageStatus;
    public int collectNextPageStatus;
    public RedeemResultInfo? collectRedeemResultInfo;
    public int collectMaxWildMulti;

    public void ResetCollectData() => collectItemSymbolInfos = null;

    void EnterAlbum(ExtraInfo extraInfo)
    {
        if (extraInfo.collectExtraInfo is { } album)
        {
            collectTotalItemCount = album.totalItemCount;
            collectCurrentRound = album.currentRound;
            collectPageInfos = album.pageInfos;
            CalculatePageData();
        }
        TakeWildMulti(extraInfo);
    }

    void UpdateAlbum(ExtraInfo extraInfo)
    {
        if (extraInfo.collectExtraInfo is { } album)
        {
            collectTotalItemCount = album.totalItemCount;
            collectItemSymbolInfos = album.itemSymbolInfos;
            collectPageIndex = album.pageIndex;
            collectGiftIndex = album.giftIndex;
            collectCurrentPageStatus = album.currentPageStatus;
            collectRedeemResultInfo = album.redeemResultInfo;
            collectNextPageStatus = album.nextPageStatus;
            collectCurrentRound = album.currentRound;
            collectPageInfos = album.pageInfos ?? collectPageInfos;
            TurnPage();
        }
        TakeWildMulti(extraInfo);
    }

    void TakeWildMulti(ExtraInfo extraInfo)
    {
        if (extraInfo.maxWildMulti > 0)
            collectMaxWildMulti = extraInfo.maxWildMulti;
    }

    /// <summary>After the last gift of a page the next page opens.</summary>
    void TurnPage()
    {
        if (collectCurrentPageStatus != CollectPageStatusType.TYPE_FINAL_OVER
            || collectNextPageStatus != CollectPageStatusType.TYPE_REDEEM
            || collectPageIndex >= machineState.machineConfig.GetCollectParams<int>("collectMaxPages") - 1)
            return;
        collectPageIndex++;
        if (collectPageInfos?.ElementAtOrDefault(collectPageIndex) is { } page)
            page.status = CollectPageStatusType.TYPE_REDEEM;
        collectCurrentPageStatus = collectNextPageStatus;
    }

    /// <summary>Opens the album on the first page that is in progress.</summary>
    public virtual void CalculatePageData()
    {
        const int pages = 5;
        int open = collectPageInfos?.Take(pages).ToList().FindIndex(page =>
            page.status is >= CollectPageStatusType.TYPE_REDEEM and <= CollectPageStatusType.TYPE_FINAL_FINISH) ?? -1;
        if (open >= 0)
            collectPageIndex = open;
    }
}
