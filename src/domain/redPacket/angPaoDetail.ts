import type {Code} from '@/components/transactions/codeTable';
import type {Opener} from '@/core/navigation/opener';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import type {QUIETLY} from '@/core/network/showFailure';
import type {AngPaoDetail} from './redPacketParams';

type DetailQuery = {Id: Code; IsReceiver: boolean};

/** Reads a packet without its receivers. A failure shows its toast, unless it is read `quietly`. */
export const doAngPaoDetailGet = (
  {Id, IsReceiver}: DetailQuery,
  then: (packet: AngPaoDetail) => void,
  quietly?: typeof QUIETLY,
) =>
  callApi<AngPaoDetail | null | undefined>({
    api: API_PATHS.API_ANGPAO_RECORD_DETAIL,
    body: JSON.stringify({Id, Row: 1, PageSize: 1, IsReceiver}),
    success: (packet) => packet && then(packet),
    ...quietly,
  });

/** Reads the packet and opens its page. `prefixOf` may begin its link otherwise than the answer does. */
export function openAngPaoDetail(screen: Opener, query: DetailQuery, prefixOf = (own: string) => own) {
  screen.props.dispatch(
    doAngPaoDetailGet(query, (packet) => {
      const Url = `${prefixOf(packet.Url ?? '')}${packet.Code ?? ''}`;
      if (screen.isOnTop()) screen.navPush('redHistoryDetail', {...packet, IsReceiver: query.IsReceiver, Url});
    }),
  );
}
