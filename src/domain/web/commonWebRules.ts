import {asRecord} from '@/core/chat/looseValues';
import {isPlatformAddress, originOf} from '@/core/network/addresses';
import type {ServerConfig} from '@/core/store/serverConfig';
import {t, toWireLanguage} from '@/i18n';

export const WebPageType = {ACTIVITY: 0, REPORT: 1, DETAIL: 3, PAYMENT: 4} as const;

export type CommonWebParams = {
  /** One of `WebPageType`. */
  type: number;
  url: string;
  /** Of a payment page. */
  title?: string;
};

type Visitor = {UserType: number; ParentLevel?: number | null; locale: string};

type PageMessage = {kind: 'loaded' | 'atRoot' | 'banned'} | {kind: 'signedOut'; Status: string};

const PAGE_ADDRESS_NAMES = ['ActiveNoticeUrl', 'AgentReportUrl', 'CashMemberReportUrl', 'CashPlayReportUrl'] as const;

/** A host and a port alone: with "@" or "\" in it, a web engine would find another host there than this code. */
const SECURE_ORIGIN = /^https:\/\/[\w.-]+(:\d+)?$/;
const LOCAL_ORIGIN = /^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?$/;

export function pageTitle({type, title}: CommonWebParams, canGoBack: boolean): string {
  if (canGoBack) return t('page.Common_Detail');
  if (type === WebPageType.ACTIVITY) return t('page.Common_Activity');
  if (type === WebPageType.REPORT) return `${t('page.Common_Operate_Report')}(USD)`;
  return type === WebPageType.PAYMENT ? (title ?? '') : t('page.Common_Detail');
}

/** The query goes to the very end, even behind a "#": pages that route by it read their parameters there. */
export function pageAddress({type, url}: CommonWebParams, {UserType, ParentLevel, locale}: Visitor): string {
  const query =
    type === WebPageType.PAYMENT
      ? `lang=${toWireLanguage(locale)}`
      : `UserType=${UserType}&ParentLevel=${ParentLevel ?? 0}`;
  return `${url}${url.includes('?') ? '&' : '?'}${query}`;
}

/**
 * The origin whose pages may be given the session token and may end the session, if there is one. Banners, news and
 * payment channels lead to other companies too, so their address must lie on a host that the configuration names.
 */
export function trustedOrigin({type, url}: CommonWebParams, config: Partial<ServerConfig>): string | undefined {
  const origin = originOf(url);
  if (!origin) return undefined;
  const isConfigured =
    isPlatformAddress(url, config) || PAGE_ADDRESS_NAMES.some((name) => originOf(config[name]) === origin);
  if (isConfigured && LOCAL_ORIGIN.test(origin)) return origin;
  const isOwnPage = type === WebPageType.ACTIVITY || type === WebPageType.REPORT;
  return (isOwnPage || isConfigured) && SECURE_ORIGIN.test(origin) ? origin : undefined;
}

export function readPageMessage(data: string): PageMessage | undefined {
  const {Message, Status} = asRecord(data) ?? {};
  if (Message === 'LOAD_FINISH') return {kind: 'loaded'};
  if (Message === 'IS_ROOT_PAGE') return {kind: 'atRoot'};
  if (Status === 'E103' || Status === 'E145') return {kind: 'signedOut', Status};
  return Status === 'E126' ? {kind: 'banned'} : undefined;
}
