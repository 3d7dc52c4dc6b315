import type {IncomingHttpHeaders} from 'node:http';
import type {WebSocket} from 'ws';
import type {ApiPath} from '../src/core/network/apiPaths';
import type {Base} from './bases';
import type {Account, Session, World} from './world';

/** What every handler is told. `origin` is the address under which the caller reached the simulator. */
export type Visit = {world: World; origin: string; url: URL; headers: IncomingHttpHeaders};

export type UploadedFile = {field: string; name: string; bytes: Buffer};
export type Fields = Record<string, unknown>;

export type ApiCall<Body = Fields> = Visit & {
  /** The decrypted fields, or the text fields of a form. */
  body: Body;
  files: UploadedFile[];
  /** The session of the token that was sent, if that is good. */
  session?: Session;
};
export type SignedInCall<Body = Fields> = ApiCall<Body> & {session: Session; account: Account};

/** What `answer` returns, or resolves to, becomes the `Data` of a success; undefined gives an answer without. */
export type Handler = {needsSession: boolean; answer(call: ApiCall<unknown>): unknown};

/** An answer other than success. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    readonly data?: unknown,
  ) {
    super(code);
  }
}

/** Ends the handler with a result code. */
export function refuse(code: string, data?: unknown): never {
  throw new Refusal(code, data);
}

/** A path that anybody may call. */
export const open = <Body = Fields>(answer: (call: ApiCall<Body>) => unknown): Handler => ({
  needsSession: false,
  answer,
});

/** A path that needs the login token or, on the order server, the order token. */
export const signedIn = <Body = Fields>(answer: (call: SignedInCall<Body>) => unknown): Handler => ({
  needsSession: true,
  answer,
});

/** Handlers by server and path. The server is named here, and not taken from the app, so that the two can disagree. */
export type ApiTable = {[Server in Base]?: {[Path in ApiPath]?: Handler}};

/** `type` is the content type. */
export type PlainFile = {type: string; body: string | Uint8Array};

/** Gets what follows its prefix in the path, decoded. Undefined answers 404. */
export type FileHandler = (name: string, visit: Visit) => PlainFile | undefined | Promise<PlainFile | undefined>;
export type SocketHandler = (socket: WebSocket, visit: Visit) => void;

/** One area of the platform. Each is listed in `areas.ts`. */
export type Area = {
  api?: ApiTable;
  /** Plain files and pages for GET, by path prefix, such as "/packs/". */
  files?: Record<string, FileHandler>;
  /** WebSockets by exact path. The first subprotocol that the client offers is accepted. */
  sockets?: Record<string, SocketHandler>;
};
