export type ChatRoomParams = {
  /** The partner's brand. Without it, a user whose dealings are limited to some brands can send him no money. */
  AccessCode?: string | null;
  Currency?: string | null;
};

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** Shows `currentChat`, which the opener sets first. */
    chatRoom: ChatRoomParams;
  }
}
