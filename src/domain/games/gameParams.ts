/** What the records screen needs of a platform that it offers. */
export type RecordedPlatform = {PlatformId: number; PlatformCode: string; Name?: string | null; Status?: number | null};

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** With `type` the user chooses the platform on the screen. */
    gameRecord:
      | {type: true; list: readonly RecordedPlatform[]}
      | {type?: false; gameId: number; gameName: string; PlatformCode: string};
  }
}
