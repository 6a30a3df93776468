using Festival.Game.DataTables;

namespace Festival.Content;

/// <summary>What the numbers in a gift code stand for. The codes bring the amounts.</summary>
internal sealed class GiftCodeRows : TableRows
{
    protected override void Fill()
    {
        Code(1001, new CDKeyRewardContent_Cash());
        Code(1002, new CDKeyRewardContent_Gold());
        Code(1003, new CDKeyRewardContent_Diamond());
        Code(1004, new CDKeyRewardContent_Album());
        Code(1005, new CDKeyRewardContent_GachaKeyB());
        Code(1006, new CDKeyRewardContent_GachaKeyA());
        Code(1007, new CDKeyRewardContent_GachaKeyS());
        Code(1008, new CDKeyRewardContent_AdTicket());
        Code(1009, new CDKeyRewardContent_MusicianFragmentB());
        Code(1010, new CDKeyRewardContent_MusicianFragmentA());
        Code(1011, new CDKeyRewardContent_MusicianFragmentS());
        for (int musician = 1; musician <= 36; musician++)
            Code(2000 + musician, new CDKeyRewardContent_Musician { MusicianId = musician });
        Code(3006, new CDKeyRewardContent_ShopPack { ShopPackId = 6 });
    }

    private void Code(int id, CDKeyRewardContentBase content) => Add(Tables.TbCDKeyRedeemItem, new() { Id = id, RewardContent = content });
}
