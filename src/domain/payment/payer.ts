import type {ThemeKey} from '@/core/look/palettes';
import type {BaseScreen} from '@/core/navigation/BaseScreen';
import type {Opener} from '@/core/navigation/opener';

/** The form on whose behalf a step of a payment asks the server and the user. Every `BaseScreen` will do. */
export type Payer = Opener & Pick<BaseScreen, 'alert' | 'readState'> & {props: {theme: ThemeKey}};
