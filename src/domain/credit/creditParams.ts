/** The `type` of a change to a player's credit. */
export const CREDIT_CHANGES = {topUp: 0, withdrawal: 1} as const;

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `type` is one of `CREDIT_CHANGES`. */
    C_P_TransactionContacts: {type: number};
  }
}
