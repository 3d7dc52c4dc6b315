/** `leftTime` is the number of days until it ends. */
export type Activity = {title?: string; time?: string; leftTime?: string; detail?: string};

// These pages have no source on the server. Their texts are Chinese in every language.

const FILLER = '占位文本';

const brief = {title: '活动名称', time: '2020-06-18 12:46:11', leftTime: '9', detail: '有新VIP版即将推出啦！'};
const lengthy = {...brief, detail: `${brief.detail}即将结束活动内容最多两${FILLER.repeat(7)}`};

export const LISTED_ACTIVITIES: readonly Activity[] = [lengthy, brief, lengthy];

export const DETAILED_ACTIVITY: Activity = {
  title: '变成大富豪活动即将开始啦，快来参加吧！',
  time: '2020-08-08 10:25:25',
  leftTime: '9',
  detail: FILLER.repeat(32),
};
