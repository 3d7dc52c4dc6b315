import {API_PATHS} from '@/core/network/apiPaths';
import type {CodeMachine} from '@/domain/oneTimeCode/codeMachine';
import {deviceAttributes} from '../deviceAttributes';

/** As against the change of a bound contact. */
const FIRST_BINDING = 0;

export function doBindDevice({typedCode, checkMode, state}: CodeMachine, uuid: string) {
  const {DeviceName, DeviceModel, OSType, OSVersion, ...hardware} = deviceAttributes(uuid);
  const device = {DeviceId: uuid, DeviceName, DeviceModel, OSType, OSVersion};
  const body = {...device, Code: typedCode, CheckMode: checkMode, ...hardware, SendId: state.SendId};
  return {api: API_PATHS.API_BIND_DEVICE, body, noRepeat: true};
}

export const contactBinding = ({isPhone, typedCode, state}: CodeMachine) => ({
  api: isPhone ? API_PATHS.API_BIND_MOBILE : API_PATHS.API_BIND_EMAIL,
  body: {
    AreaCode: state.areaCode,
    PhoneNo: isPhone ? state.phone : '',
    SmsCode: typedCode,
    Email: isPhone ? '' : state.email,
    OperationType: FIRST_BINDING,
    SendId: state.SendId,
  },
});
