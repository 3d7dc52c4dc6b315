/** The `PushType` of a push notice, and of the system message that tells the same. */
export const PushType = {
  friendRequest: 1,
  transaction: 2,
  order: 3,
  system: 4,
  friendReply: 5,
  chat: 6,
  forcedLogout: 7,
  group: 8,
  realNameResult: 10,
  serviceReply: 11,
  frequentLogins: 12,
  reward: 13,
  kioskPayout: 100,
  counters: 102,
} as const;
