// Every endpoint of the platform. The server's spelling counts, slips and letter case included.

/** Requests that change nothing. Whoever has left the page that asked need not hear that there is no answer. */
const QUESTIONS = {
  API_GET_USER_DATA: '/Account/GetUserAccountData',
  API_GET_USER_SUMMARY: '/Account/GetUserAccountSummary',
  API_GET_WALLET: '/Account/GetMyWallet',
  API_WALLET_QUERY: '/Account/GetUserWallet',
  API_WALLET_ALL: '/Account/GetAllUserAccountData',
  API_TRANSFER_RECORD: '/Account/SearchTransactionRecord',
  API_TRANSFER_RECORD_DETAIL: '/Account/GetSingleTransactionDetail',
  API_GET_BILL_DETAIL: '/Account/GetBillingDetails',
  API_ACCESS_CODE_ARRAY: '/Account/GetAccessCodeGroupLimit',
  API_CREDIT_ORDER_RECORD_LIST: '/Account/GetCreditRecord',

  API_FAST_IN_BANK: '/Bank/GetInternetBank',
  API_BANK_IN_SUPER_BANK: '/Bank/GetBindSuperiorBank',
  API_BANK_IN_BANK_LIST: '/Bank/GetHigherBank',
  API_BANK_LIST: '/Bank/GetBankBaseInfoList',
  API_BANK_VERIFY: '/Bank/VerifyBankCard',
  API_BANK_LIST_USER: '/Bank/GetPlayerBankCard',
  API_BANK_QR: '/Bank/GetQrPayBankInfo',

  API_CHAT_ID_GET: '/Chat/InitMessageInfo',

  API_MUC_LIST: '/ChatGroup/GetMyChatGroup',
  API_MUC_INFO_GET: '/ChatGroup/GetUserChatGroup',
  API_MUC_GET_INFO: '/ChatGroup/GetChatGroupInfo',
  API_MUC_CONFIRM_LIST: '/ChatGroup/SearchToBeConfirmedList',
  API_MUC_GET_ACCOUNT: '/ChatGroup/GetGroupMemberCount',
  API_MUC_MSG_HISTORY: '/ChatGroup/GetChatGroupHistory',

  API_GET_CREDIT_PLAYER_LIST: '/Credit/GetCreditPlayerList',
  API_GET_CREDIT_INFO: '/Credit/GetCreditInfo',
  API_GET_SUPERIOR_MEMBER_INFO: '/Credit/GetSuperiorMemberInfo',

  API_GET_PLAYER_DEVICES_LIST: '/Device/GetPlayerDeviceList',

  API_CONTACT_DETAIL: '/Friend/SearchSinglePlayer',
  API_GET_SINGLE_CONTACTS: '/Friend/SearchSinglePlayer',
  API_CONTACT_SEARCH: '/Friend/SearchFriends',
  API_CONTACT_LIST: '/Friend/GetPlayerFriendList',
  API_SEARCH_FRIEND: '/Friend/SearchPlayerList',
  API_SEARCH_SINGLE_FRIEND: '/Friend/SearchPlayer',
  API_GET_PLAYER_APPLY: '/Friend/GetPlayerApplyForMyRecord',

  API_GAME_PLATFORM_ALL: '/Game/GetUserAllGamePlatform',
  API_GET_GAMELIST: '/Game/GetGamePlatformList',
  API_GET_GAMELIST_FAVOUR: '/Game/GetUserOftenPlatform',
  API_GET_GAME_PLAYING: '/Game/GetUserGameStatus',
  API_GET_GAME_CURRENCY: '/Game/GetPlayerGameCurrency',
  API_GET_GAMERECORD: '/Game/GetPlayerHistoryRecord',

  API_ANGPAO_SETTING_GET: '/Generation/GetAngPaoSetting',

  API_HOME_INDEX: '/Home/Index',
  API_VERSION_INDEX: '/Home/GetAppVersion',
  API_GAME_BANNERS: '/Home/GetSlideInfo',
  API_GAME_NEWS: '/Home/GetInformationList',
  API_CHAT_ACCOUNT_GET: '/Home/GetCurrentAccount',
  API_GET_AREA_CODE: '/Home/GetAreaPhoneCode',
  API_USER_REPORT: '/Home/GetUserReport',

  API_SYSTEM_INFO: '/Message/GetUserMessage',
  API_SYSTEM_INFO_DETAIL: '/Message/GetNoticeDetail',
  API_GET_MESSAGE: '/Message/GetMessage',
  API_GET_PUSH_MSG: '/Message/GetUserPushMessage',
  API_GET_OFFLINE_PUSH_MSG: '/message/GetOfflinePushMessage',

  API_APPLY_RECORD_GET: '/Order/GetUserNewOrderRecord',
  API_ORDER_RECORD: '/Order/GetUserOrderList',
  API_ORDER_PROGRESS: '/Order/GetOrderInProgress',
  API_ORDER_INFO: '/Order/GetMyOrderInfo',
  API_ORDER_RECORD_DETAIL: '/Order/GetUserOrderDetail',

  API_VERIFY_CHECK_RECORDS: '/OTP/GetUserCheckingRecords',

  API_TRANSFER_QZ_INFO: '/PlatformTransaction/GetPlatformUserInfo',

  API_REFERRER_DECODE: '/PlayerInfo/QrCodeDecryption',
  API_REFERRER_DEC: '/PlayerInfo/QrCodeDecryptionInfo',
  API_GET_ACCOUNT_INFO: '/PlayerInfo/GetPlayerAccountInfo',
  API_GET_PROMO_QR_CODE: '/PlayerInfo/GenerateQrCode',
  API_SEARCH_PLAYERS: '/PlayerInfo/SearchPlayers',
  API_VERIFY_RECOMMENDER_CODE: '/PlayerInfo/VerifyRecommender',

  API_AUTH_PROTOCOL: '/Protocol/GetBeforeLoginProtocol',
  API_USER_PROTOCOL: '/Protocol/GetProtocol',

  API_SCAN_CODE_GET: '/QrCode/GenerateOrderQrCode',

  API_USER_PROMOTE: '/QrUrl/GetMyUrl',

  API_REAL_NAME_GET: '/RealName/GetUserRealNameInfo',

  API_ANGPAO_QUERY: '/Receive/QueryAngPao',

  API_ANGPAO_RECORD_PROINGRESS: '/Record/GetInProgress',
  API_ANGPAO_RECORD_HISTORY: '/Record/GetHistory',
  API_ANGPAO_RECORD_DETAIL: '/Record/GetAngPaoDetail',
  API_ANGPAO_SENDINOF_QUERY: '/Record/QueryAngPaoInfo',

  API_RED_BAG_DETAIL: '/RedPacket/GetRedPacketReceive',
  API_RED_BAG_GET: '/RedPacket/GetRedPacket',
  API_RED_BAG_MY_SEND_RECORD: '/RedPacket/GetMyRedPacketRecord',
  API_RED_BAG_MY_RECEIVE_RECORD: '/RedPacket/GetMyReceivedRedPacketRecord',

  API_VERIFY_REGISTER_CODE: '/regiser/VerifyRecommender',

  API_REFERRER_GET: '/Register/VerifyRecommender',
  API_RECOMMEND_INFO: '/Register/VerifyRecommender',
  API_REGISTER_UID_CHECK: '/Register/VerifyUID',

  API_REWARD_QUERY: '/Reward/QueryReward',

  API_TRANSFER_CHARGE: '/Transfer/GetUserServiceCharge',
  API_CHECK_TRANSFER_STATUS: '/Transfer/GetUserAvailability',
  API_TRANSFER_CURRENCY_RATE: '/Transfer/GetWalletCurrencyExchangeRate',

  API_VERSION_CHECK: '/Version/GetNewAppVersion',

  API_WITHDRAW_USDT_PROTOCAL: '/Withdraw/GetUsdtProtocol',
  API_WITHDRAW_INFO: '/Withdraw/GetWithdrawalInfo',
  API_WITHDRAW_INFO_USDT: '/Withdraw/GetUsdtWithdrawalInfo',
} as const;

/** Requests whose success or failure concerns the user wherever he is. */
const CHANGES = {
  API_BANK_BIND: '/Bank/BindBankCard',
  API_BANK_BIND_SUPER: '/Bank/BindSuperiorBank',
  API_BANK_REMOVE: '/Bank/RemoveBankCard',

  API_MUC_CREATE: '/ChatGroup/CreateChatGroup',
  API_MUC_MESSAGE_PUSH: '/ChatGroup/PushChatGroupMessage',
  API_MUC_NAME_MODIFY: '/ChatGroup/UpdateChatGroupName',
  API_MUC_GROUP_NOTICE: '/ChatGroup/SaveGroupNotice',
  API_MUC_GROUP_SETTING: '/ChatGroup/UserChatGroupSetting',
  API_MUC_OWNER_TRANSFER: '/ChatGroup/ChatGroupOwnerTransfer',
  API_MUC_MANAGE_SETTING: '/ChatGroup/SaveChatGroupSetting',
  API_MUC_MUTE_CHANGE: '/ChatGroup/SetChatGroupMemberMute',
  API_MUC_MUTE_MEMBERS: '/ChatGroup/SetChatGroupMemberMute',
  API_MUC_MANAGE_CHANGE: '/ChatGroup/SetChatGroupAdministrator',
  API_MUC_INVITE_MEMBERS: '/ChatGroup/InviteGroupMembers',
  API_MUC_QUITE: '/ChatGroup/RemoveChatGroup',
  API_MUC_REMOVE_MEMBERS: '/ChatGroup/BulkRemoveGroupMembers',
  API_MUC_JOIN: '/ChatGroup/UserJoinChatGroup',
  API_MUC_CONFIRM_ACTION: '/ChatGroup/AuditJoinChatGroup',

  API_INIT_CREDIT_PLAYER: '/Credit/InitCreditPlayer',
  API_CREDIT_CREATE_PLAYER: '/Credit/CreatePlayer',
  API_CHANGE_PLAYER_PASSWORD: '/Credit/ChangePlayerPassWord',
  API_CHANGE_PLAYER_INFO: '/Credit/ChangePlayerInfo',
  API_PLAYER_CREDIT_CHANGE: '/Credit/PlayerCreditChange',
  API_CREDIT_PLAYER_CHANGE_STATUS: '/Credit/SetCreditPlayerStatus',

  API_BIND_DEVICE: '/Device/BindingDevice',
  API_DELETE_PLAYER_DEVICE: '/Device/RemovePlayerDevice',

  API_CONTACT_ALIAS_CHANGE: '/Friend/ModifyFriendNickName',
  API_DELETE_CONTACTS: '/Friend/RemoveFriends',
  API_ADD_FRIEND: '/Friend/AddFriend',
  API_HANDLE_PLAYER_APPLY: '/Friend/HandleFriendApply',

  API_GAME_LOGIN: '/Game/GameLogin',
  API_GAME_LOGOUT: '/Game/GameLogout',
  API_GAME_LOGOUT_OTHER: '/Game/GameLogoutUser',

  API_ANGPAO_GENERATION: '/Generation/AngPao',

  API_LOGIN: '/Login/LoginIn',
  API_LOGIN_SILENCE: '/Login/SilentLogin',
  API_LOGIN_REGISTER: '/Login/LoginStatistics',
  API_LOGOUT: '/Login/PlayerLogout',
  API_LOGIN_CHECK_CODE: '/Login/CheckVailCode',
  API_UID_FIND: '/Login/CheckVailCode',
  API_FORGET_PASSWORD: '/Login/ForgetPassword',
  API_FORGET_RESET_PASSWORD: '/Login/ForgetPassword',
  API_FORGET_UID: '/Login/ForgetUID',
  API_SMS_LOGIN: '/Login/SmsLoginIn',
  API_REGISTER_PASSWORD: '/Login/ChangePassWord',
  API_FORGET_CODE_VERIFY: '/Login/ForgetPasswordVerificationCode',
  API_RESET_PASSWORD: '/Login/ForgetPasswordVerificationCode',
  API_RESET_PWD_VERIFICATION_EMAIL: '/Login/ResetPasswordVerificationByEmail',
  API_CHANGE_UID: '/Login/ChangeUID',
  API_RESET_PASSWORD_EMAIL: '/Login/ResetPasswordByEmail',

  API_MESSAGE_PUSH: '/Message/SendPushMessage',

  API_REGISTER_SMS: '/OTP/RegisterSendSms',
  API_REGISTER_SMS_EMAIL: '/OTP/RegisterSendEmail',
  API_FORGET_SMS: '/OTP/ForgetPwSendSms',
  API_FORGET_SMS_UID: '/OTP/ForgetUIDSendSms',
  API_FORGET_SMS_EMAIL: '/OTP/ForgetPwSendEmail',
  API_FORGET_SMS_EMAIL_UID: '/OTP/ForgetUIDSendEmail',
  API_LOGIN_PHONE_BIND_SMS: '/OTP/LoginModifySendSms',
  API_LOGIN_EMAIL_BIND_SMS: '/OTP/LoginModifySendEmail',
  API_PHONE_CHNAGE_SMS: '/OTP/ModifySendSms',
  API_EMAIL_CHANGE_SMS: '/OTP/ModifySendEmail',
  API_LARGE_VERIFY_SMS: '/OTP/LargeVerifySendSms',
  API_LARGE_VERIFY_SMS_EMAIL: '/OTP/LargeVerifySendEmail',
  API_LOGIN_VERIFY_SMS: '/OTP/LoginAUTSendSms',
  API_LOGIN_VERIFY_SMS_EMAIL: '/OTP/LoginAUTSendEmail',
  API_RESET_SMS: '/OTP/ResetPaytPwSendSms',
  API_RESET_SMS_EMAIL: '/OTP/ResetPaytPwSendEmail',
  API_VERIFY_SMS_PHONE_CHANEGE: '/OTP/ResetMPSendSms',
  API_VERIFY_SMS_PHONE_CHANEGE_EMAIL: '/OTP/ResetMPSendEmail',
  API_VERIFY_SMS_EMAIL_CHANEGE: '/OTP/ResetEmailSendSms',
  API_VERIFY_SMS_EMAIL_CHANEGE_EMAIL: '/OTP/ResetEmailSendMail',
  API_VERIFY_SMS_BANK_ADD: '/OTP/AddBANSendSms',
  API_VERIFY_SMS_EMAIL_BANK_ADD: '/OTP/AddBANSendEmail',
  API_AUTH_SMS: '/OTP/RealNameAuthSendSms',
  API_AUTH_SMS_EMAIL: '/OTP/RealNameAuthSendEmail',
  API_VERIFY_SMS_REFRESH_LOGIN: '/Otp/RefreshSmsVerifCode',
  API_VERIFY_SMS_EMAIL_REFRESH_LOGIN: '/Otp/RefreshEmailVerifCode',
  API_SEND_SMS: '/Otp/SendSms',
  API_SEND_SMS_EMAIL: '/Otp/SendEmailCode',

  API_TRANSFER_AMOUNT_QZ: '/PlatformTransaction/PlatformTransfer',

  API_BIND_MOBILE: '/PlayerInfo/ChangeMobile',
  API_BIND_EMAIL: '/PlayerInfo/BindingPlayerEmail',
  API_CODE_CHECK: '/PlayerInfo/CheckVailCode',
  API_WALLET_MAIN_CHANGE: '/PlayerInfo/ChangeUserCurrencyInfo',
  API_PASSWORD_CHANGE: '/PlayerInfo/ChangePassWord',
  API_SETTING_SWITCH: '/PlayerInfo/ChangePrivacySetting',
  API_CHANGE_USER_INFO: '/PlayerInfo/ChangePlayerInfo',
  API_CHANGE_AVATAR_ID: '/PlayerInfo/ChangeAvatarId',
  API_CHECKPHONE_SMSCODE: '/PlayerInfo/ChangeVailMobile',
  API_CHANGE_PIN: '/PlayerInfo/ChangeServicePassWord',
  API_CHANGE_HALVEXID: '/PlayerInfo/ChangeZunCode',
  API_BIND_PUSH_ID: '/PlayerInfo/ChangeRegisterId',
  API_BINDIND_RECOMMENBER: '/PlayerInfo/BindingRecommenber',
  API_BINDING_RECOMMENDERS: '/PlayerInfo/PlayersBindRecommenders',
  API_CHANGE_SIGNATURE: '/PlayerInfo/ChangeSignatureInfo',
  API_CHANGE_LANGE: '/PlayerInfo/ChangeLanguage',
  API_CHANGE_REFERRER: '/PlayerInfo/ChangeReferer',

  API_REAL_NAME_UID: '/RealName/SaveUserRealNameInfo',
  API_REAL_NAME_CANCEL: '/RealName/CancelUserRealNameInfo',

  API_ANGPAO_RECEIVE: '/Receive/AngPao',

  API_ANGPAO_RECORD_RETURN: '/Record/ReturnAngPao',

  API_RED_BAG_SEND: '/RedPacket/SendRedPacket',
  API_RED_BAG_OPEN: '/RedPacket/RobRedPacket',

  API_FORGET_SMS_REFRESH: '/RefreshGraphics/ForgetRefreshSmsVerifCode',
  API_FORGET_SMS_EMAIL_REFRESH: '/RefreshGraphics/ForgetRefreshEmailVerifCode',
  API_PHONE_CHNAGE_SMS_REFRESH: '/RefreshGraphics/ModifyRefreshSmsVerifCode',
  API_EMAIL_CHANGE_SMS_REFRESH: '/RefreshGraphics/ModifyRefreshEmailVerifCode',
  API_VERIFY_SMS_REFRESH: '/RefreshGraphics/AuthenticationRefreshSmsVerifCode',
  API_VERIFY_SMS_EMAIL_REFRESH: '/RefreshGraphics/AuthenticationRefreshEmailVerifCode',
  API_AUTH_SMS_REFRESH: '/RefreshGraphics/RealNameAuthRefreshSmsVerifCode',
  API_AUTH_SMS_EMAIL_REFRESH: '/RefreshGraphics/RealNameAuthRefreshEmailVerifCode',

  API_REGISTER: '/Register/RegisterPlayer',
  API_REGISTER_CODE_VERIFY: '/Register/RegisterCheckVaildCode',
  API_REGISTER_NEW: '/Register/RegisterPlayer2',
  API_REGISTER_BINDPHONE: '/Register/BindingPlayerPhone',
  API_REGISTER_BINDING_EMAIL: '/Register/BindingPlayerEmail',

  API_REWARD_RECEIVE: '/Reward/Receive',

  API_SEND_EMAIL: '/Sms/SendEmailCode',

  /** A payment may be waiting for it. */
  API_ORDER_TOKEN: '/Token/GetOrderToken',

  API_APPLY_RECORD_CANCEL: '/Topup/CancelRechargeApply',
  API_FAST_IN: '/Topup/OnlineRechargeApply',
  API_BANK_IN: '/Topup/RechargeApply',
  API_BANK_IN_UPLOAD: '/Topup/RechargeVoucher',
  API_SCAN_IN: '/Topup/QrPayOfflineRechargeApply',

  API_TRANSFER_AMOUNT: '/Transfer/UserTransferAccount',
  API_TRANSFER_EXCHANGE: '/Transfer/UserWalletCurrencyExchange',

  API_REAL_NAME_UPLOAD: '/Upload/UploadRealNameVoucher',
  API_REAL_NAME_SAVE: '/Upload/SaveUserRealNameInfo',
  API_UPLOAD_USER_AVATAR: '/Upload/UploadUserAvatar',
  API_UPLOAD_CHAT_IMAGE: '/Upload/ImgUpload',

  API_VERSION_PASSWORD: '/Version/VersionPassWordVerify',

  API_WITHDRAW: '/Withdraw/WithdrawalApply',
  API_WITHDRAW_USDT: '/Withdraw/UsdtWithdrawalApply',
  API_WITHDRAW_CANCEL: '/Withdraw/CancelWithdrawalApply',
} as const;

export const API_PATHS = {...QUESTIONS, ...CHANGES} as const;

export type ApiPath = (typeof API_PATHS)[keyof typeof API_PATHS];

const questions = new Set<string>(Object.values(QUESTIONS));
export const isQuestion = (api: string) => questions.has(api);
