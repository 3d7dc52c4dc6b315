import type {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Opener} from '@/core/navigation/opener';
import type {AlertOwner} from '@/core/overlay/alerts';

/** The form on whose behalf a step of a payment asks the server and the user. Every `BaseScreen` will do. */
export type Payer = Opener & AlertOwner & Pick<BaseScreen, 'readState' | 'hasClosed'>;
