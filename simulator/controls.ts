import type {IncomingHttpHeaders} from 'node:http';
import type {ApiPath} from '../src/core/network/apiPaths';
import {refuse, type Fields, type UploadedFile} from './area';
import type {Base} from './bases';

type ReceivedRequest = {
  base: Base;
  path: string;
  headers: IncomingHttpHeaders;
  /** Decrypted; empty when the request had no body. */
  body: Fields;
  files: UploadedFile[];
};

/** An answer that is sent as it is, with its HTTP status. */
export class RawAnswer extends Error {
  constructor(
    readonly status: number,
    readonly text: string,
  ) {
    super(text);
  }
}

/** Stands between a request and its usual answer. */
type Interference = (usual: () => Promise<unknown>) => unknown;

/** A simulator that runs for days must not grow for ever. */
const REQUESTS_KEPT = 2000;

/** What a test can do to the API. Each `…Next` serves one request; several for one path take their turns. */
export class Controls {
  /** The API requests that came, oldest first. */
  readonly requests: ReceivedRequest[] = [];
  /** What the platform would never have accepted: a wrong server, a missing header, a body that does not decrypt. */
  readonly mistakes: string[] = [];
  private readonly waiting = new Map<string, Interference[]>();

  requestsTo(path: ApiPath): ReceivedRequest[] {
    return this.requests.filter((request) => request.path === path);
  }

  /** Answers with a result code; the path's handler does not run. */
  failNext(path: ApiPath, code: string, data?: unknown): void {
    this.interfere(path, () => refuse(code, data));
  }

  /** Succeeds with this data; the path's handler does not run, and need not exist. */
  answerNext(path: ApiPath, data: unknown): void {
    this.interfere(path, () => data);
  }

  /** Succeeds with what `change` makes of the usual data. */
  changeNext<Data = Fields>(path: ApiPath, change: (usual: Data) => unknown): void {
    this.interfere(path, async (usual) => change((await usual()) as Data));
  }

  /** Answers with a text that is no envelope, or with another HTTP status. */
  garbleNext(path: ApiPath, text = '<html>Bad gateway</html>', status = 200): void {
    this.interfere(path, () => Promise.reject(new RawAnswer(status, text)));
  }

  /** Carries the request out, and loses the answer on its way. */
  loseNext(path: ApiPath): void {
    this.interfere(path, (usual) => usual().then(() => Promise.reject(new RawAnswer(502, ''))));
  }

  /** Holds the request until the result is called; it is then answered as usual. */
  hangNext(path: ApiPath): () => void {
    let release = () => {};
    const released = new Promise<void>((resolve) => (release = resolve));
    this.interfere(path, (usual) => released.then(usual));
    return release;
  }

  /** Notes the request and gives its data. */
  async answer(request: ReceivedRequest, usual: () => Promise<unknown>): Promise<unknown> {
    if (this.requests.push(request) > REQUESTS_KEPT) this.requests.shift();
    const interference = this.waiting.get(request.path)?.shift();
    return interference ? interference(usual) : usual();
  }

  private interfere(path: ApiPath, interference: Interference) {
    this.waiting.set(path, [...(this.waiting.get(path) ?? []), interference]);
  }
}
