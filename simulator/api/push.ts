import type {WebSocket} from 'ws';
import {signedIn, type Area} from '../area';
import {areaState, type Account, type World} from '../world';

const pushOf = areaState(() => ({
  /** By push device id. */
  sockets: new Map<string, WebSocket>(),
  /** The push device id that each user code registered last. */
  devices: new Map<string, string>(),
}));

/**
 * Sends a notice's additional data to the device that the user registered last, as "received" while the app runs or
 * as "opened" from the tray. False when there is no such device or it is not connected.
 */
export function sendPush(
  world: World,
  {Code}: Pick<Account, 'Code'>,
  data: Record<string, unknown>,
  event: 'received' | 'opened' = 'received',
) {
  const {sockets, devices} = pushOf(world);
  const socket = sockets.get(devices.get(Code) ?? '');
  socket?.send(JSON.stringify({event, data}));
  return socket !== undefined;
}

/** Stands in for the push service towards the browser app. */
export const pushArea: Area = {
  api: {
    APIUrl: {
      '/PlayerInfo/ChangeRegisterId': signedIn<{RegistrationId: string}>(({world, account, body}) => {
        pushOf(world).devices.set(account.Code, body.RegistrationId);
      }),
    },
  },
  sockets: {
    '/push'(socket, {world, url}) {
      const id = url.searchParams.get('device');
      if (!id) return socket.close();
      const {sockets} = pushOf(world);
      sockets.set(id, socket);
      socket.on('close', () => sockets.get(id) === socket && sockets.delete(id));
    },
  },
};
