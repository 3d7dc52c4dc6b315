import {t, type TextKey, type UntextedKey} from '@/i18n';

/** The language packs have no rows under this page's own keys. Each borrows a row that says the same. */
const BORROWED: Partial<Record<TextKey | UntextedKey, TextKey>> = {
  'page.Success': 'page.Common_Success',
  'page.Done': 'page.Common_Done',
  'page.SetPINSuccess': 'page.Pin_Set_Success',
  'page.ChangePINSuccess': 'page.Pin_Change_Success',
  'page.FriendRequestSend': 'page.Friend_Add_Tip1',
  'page.PasswordSetSuccess': 'error.Status_Reset_Password',
  'page.ResetPINSuccessTip': 'page.Pin_Reset_Success',
  'page.ChangePhoneSuccessTip': 'page.Phone_Change_Success',
  'page.PlayersBindRecommendersSuccessTip': 'error.Status_Bind_Device',
  'page.BindEmailSuccessTip': 'page.Email_Bind_Success',
  'page.EditEignatureSuccessTips': 'page.Common_Edit_Success',
  'page.Change_Email_Tip1': 'page.Email_Change_Success',
  'page.Player_Real_Name_Submitted': 'page.Real_Name_Wait',
  'page.RegisterSuccessTip': 'page.Register_Success',
  'page.Phone_Bind_Tip1': 'page.Common_ID_Verify',
  'page.Phone_Bind_Tip2': 'page.Phone_Change',
  'page.Change_Email_Tip': 'page.Email_Change',
  'page.Phone_Bind_Tip3': 'page.Common_Done',
};

export const successText = (key: TextKey | UntextedKey) => t(BORROWED[key] ?? key);
