/*
 * Registers the whole app if the address has `app`, otherwise the gallery.
 */
import '@/platform/globals';
import {registerRootComponent} from 'expo';
import {Gallery} from './Gallery';
import {wholeApp} from './wholeApp';

registerRootComponent(new URLSearchParams(location.search).has('app') ? wholeApp() : Gallery);
