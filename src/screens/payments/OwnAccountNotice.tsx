import {isVerified} from '@/components/codes/realNameGate';
import {NoticeBar, type NoticeBarProps} from '@/components/notice/NoticeBar';
import {useAppSelector} from '@/core/store/hooks';
import {t} from '@/i18n';

/** Warns a user with a verified name that a transfer must come from an account in that name. */
export function OwnAccountNotice({theme}: Pick<NoticeBarProps, 'theme'>) {
  const hasVerifiedName = useAppSelector(({user}) => isVerified(user));
  return hasVerifiedName && <NoticeBar theme={theme} type="error" detail={t('page.Wallet_In_Tip')} />;
}
