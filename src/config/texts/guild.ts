/*
 * Holds the texts for the guild: training, founding, members, the boss and mutual help. Nested
 * groups follow the views, and the lists are read by index, so an entry keeps its place even when
 * its text is empty.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';

/**
 * The name tips state a length of 2 to 12, both included: 1 and 13 are refused. The limits are
 * plain words here, so they must change along with the check itself. NumShow numbers its colour
 * last although it stands first: 12, 30 and DD4848 give a red 12 followed by /30.
 */
export const Guild = {
  TabGuild: '骑士团',
  TabGuildHelp: '互助',
  TabGuildInfo: '团员',
  GuildTrain: {
    TabTrain: '骑士锻炼',
    TabTrainPrimary: '普通',
    TabTrainAdvanced: '高级',
    LevelShow: `锻炼总等级：${ColorStr('{0}', COLORSTR.Yellow9)}`,
    PartNames: ['头部锻炼', '手部锻炼', '身体锻炼', '胳膊锻炼', '腿部锻炼', '脚部锻炼'],
    ConditionShow: [
      `普通锻炼${ColorStr('{0}级', COLORSTR.Red2)}解锁`,
      `高级锻炼${ColorStr('{0}级', COLORSTR.Red2)}解锁`,
    ],
    ResetTips: '是否确认消耗{0}{1}重置所有\n锻炼？重置后将清空锻炼等级，\n并返还全部资源',
    AdvancedOpenTips: '普通锻炼{0}级开放',
  },
  GuildCreate: {
    NameNumTips1: '骑士团名长度小于2，创建失败',
    NameNumTips2: '骑士团名长度大于12，创建失败',
    CreateTips: '确认要创建骑士团吗?',
  },
  GuildInfo: {
    NoticeShowEmpty: '团长很懒，还没有编辑公告！',
    BtnOpers: ['退出', '驱逐', '任命', '降职', '转让', '转让'],
    DismissTips: '确认要解散骑士团吗?',
  },
  GuildBoss: {
    ProgressValShow: '当前剩余血量:{0}%',
    TimesShow: '今日剩余挑战次数：{0}',
    FightTips: '是否确认消耗{0}{1}挑战一次BOSS？',
    BtnGet: '领取',
    BtnGeted: '已领取',
    PassTips: '本轮已通关，次月重置',
    end: '该轮BOSS已挑战成功',
  },
  GuildHelp: {
    // By kind of event; a help request has a card of its own.
    ContentShow: [
      '',
      '玩家"{0}"加入骑士团',
      '玩家"{0}"退出骑士团',
      '玩家"{0}"将团长转让给"{1}"',
      '玩家"{0}"将副团长转让给"{1}"',
      '',
      '玩家"{0}"任命"{1}"为副团长',
    ],
    ProgressValShow: `${ColorStr('{0}', COLORSTR.Green4)} / {1}`,
  },
  NameShow: '团名：{0}',
  IdShow: 'ID：{0}',
  NumShow: '团员：<color=#{2}>{0}</color>/{1}',
  PositionShow: [ColorStr('团长', COLORSTR.Yellow9), ColorStr('副团长', COLORSTR.Blue4), '团员'],
};
