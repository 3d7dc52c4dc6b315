/*
 * Takes an API request from its path to an encrypted envelope. The endpoint is found by path, then
 * the base, headers and body are checked, and only then does `controls.answer` receive the
 * request, with a callback that authorises the caller and runs the handler. Failures travel as
 * exceptions: a `Refusal` becomes an envelope with its own code, a `RawAnswer` a bare HTTP error.
 */
import type {IncomingHttpHeaders, IncomingMessage} from 'node:http';
import {buffer} from 'node:stream/consumers';
import {BRAND_KEYS} from '../src/platform/appRecord.types';
import {Refusal, refuse, type Area, type Fields, type Handler, type UploadedFile, type Visit} from './area';
import {splitPath, type Base} from './bases';
import {decrypt, encrypt} from './cipher';
import {RawAnswer, type Controls} from './controls';
import {SYSTEM_ID, type Session} from './world';

type Endpoints = Map<string, {base: string; handler: Handler}>;

export function endpointsOf(areas: Area[]): Endpoints {
  const endpoints: Endpoints = new Map();
  for (const [base, handlers] of areas.flatMap(({api = {}}) => Object.entries(api))) {
    for (const [path, handler] of Object.entries(handlers)) {
      // Endpoints are keyed by path alone, so the same path under two different bases clashes as
      // well.
      if (endpoints.has(path)) throw new Error(`Two areas answer ${path}`);
      endpoints.set(path, {base, handler});
    }
  }
  return endpoints;
}

const HEADER_RULES: Record<string, RegExp> = {
  accesscode: new RegExp(`^(${BRAND_KEYS.join('|').toUpperCase()})$`),
  deviceostype: /^[14]$/,
  appversion: /^\d/,
  'content-type': /^(application\/json|multipart\/form-data; ?boundary=)/,
  userdeviceid: /^([0-9A-F]{32})?$/,
};

function checkHeaders(headers: IncomingHttpHeaders) {
  for (const [name, rule] of Object.entries(HEADER_RULES)) {
    // A missing header is tested as empty text, which only the rule for `userdeviceid` accepts.
    if (!rule.test(String(headers[name] ?? ''))) throw new RawAnswer(400, `The header ${name} is missing or wrong`);
  }
}

async function readForm(bytes: Buffer, type: string) {
  const request = new Response(new Uint8Array(bytes), {headers: {'content-type': type}});
  const body: Fields = {};
  const files: UploadedFile[] = [];
  // React Native's types hide that Node's form can be walked through.
  const form = (await request.formData()) as unknown as Iterable<[string, string | File]>;
  for (const [field, value] of form) {
    // A repeated field grows into a flat list: the values 1, 2 and 3 give '1', then ['1', '2'],
    // then ['1', '2', '3'].
    if (typeof value !== 'string') files.push({field, name: value.name, bytes: Buffer.from(await value.arrayBuffer())});
    else body[field] = field in body ? [body[field], value].flat() : value;
  }
  return {body, files};
}

async function readBody(request: IncomingMessage): Promise<{body: Fields; files: UploadedFile[]}> {
  const bytes = await buffer(request);
  const type = request.headers['content-type'] ?? '';
  try {
    // Without `await` here, a form that cannot be parsed would reject outside this `try` and miss
    // the answer 400.
    if (type.startsWith('multipart/')) return await readForm(bytes, type);
    return {body: bytes.length ? (JSON.parse(decrypt(bytes.toString())) as Fields) : {}, files: []};
  } catch {
    throw new RawAnswer(400, 'The body cannot be read');
  }
}

/** The caller's session, or why there is none. */
function authorise(base: Base, {world, headers}: Visit): Session | Refusal {
  // Reasons are returned, not thrown, because a handler that needs no session still runs without
  // one.
  const token = headers.authorization?.match(/^Bearer (.+)$/)?.[1] ?? '';
  if (base === 'OrderUrl') {
    const session = [...world.sessions.values()].find(({orderTokens}) => orderTokens.has(token));
    // An order token counts only together with the right `sid` header and a session that has not
    // been replaced.
    return session && !session.replacedBy && headers.sid === SYSTEM_ID ? session : new Refusal('R100');
  }
  const session = world.sessions.get(token);
  if (session?.replacedBy) return new Refusal('E145', {Message: session.replacedBy.name});
  return session ?? new Refusal('E103');
}

/**
 * Undefined data leaves `Data` out of the envelope altogether, while null is encrypted like any
 * other value.
 */
const envelope = (Status: string, data: unknown) =>
  JSON.stringify({Status, Data: data === undefined ? undefined : encrypt(JSON.stringify(data))});

/** Answers one request to the API: its HTTP status and its text. */
export async function answerApi(request: IncomingMessage, visit: Visit, endpoints: Endpoints, controls: Controls) {
  const {base, path} = splitPath(visit.url.pathname);
  const endpoint = endpoints.get(path);
  const mistake = (answer: RawAnswer) => {
    controls.mistakes.push(`${path}: ${answer.text}`);
    return answer;
  };

  const accept = async () => {
    // An unknown path passes this check, so `controls.answer` still sees the request; the callback
    // answers 404.
    if (endpoint && endpoint.base !== base) throw new RawAnswer(404, `Asked of ${base}, served by ${endpoint.base}`);
    checkHeaders(visit.headers);
    return readBody(request);
  };

  try {
    const content = await accept().catch((error: unknown) => {
      // Only a `RawAnswer` raised by these checks is noted here. One that comes out of
      // `controls.answer` reaches the client without this entry in `mistakes`.
      throw error instanceof RawAnswer ? mistake(error) : error;
    });
    const data = await controls.answer({base, path, headers: visit.headers, ...content}, async () => {
      if (!endpoint) throw mistake(new RawAnswer(404, 'No such path'));
      const session = authorise(base, visit);
      if (session instanceof Refusal && endpoint.handler.needsSession) refuse(session.code, session.data);
      const caller = session instanceof Refusal ? {} : {session, account: session.account};
      return endpoint.handler.answer({...visit, ...content, ...caller});
    });
    return {status: 200, text: envelope('S100', data)};
  } catch (error) {
    // A refusal is still HTTP 200; the client learns of it from `Status`.
    if (error instanceof Refusal) return {status: 200, text: envelope(error.code, error.data)};
    if (error instanceof RawAnswer) return {status: error.status, text: error.text};
    throw error;
  }
}
