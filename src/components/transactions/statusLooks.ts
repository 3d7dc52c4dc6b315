/*
 * Defines how a status looks, as text, colour and image, and holds four looks for shared use.
 */
import {IMAGES} from '@/core/look/images';
import type {TextKey} from '@/i18n';

/**
 * These are keys into a theme's palette, not colours, so one look serves every theme.
 */
type ColourRole = 'txtGrayColor' | 'txtSuccessColor' | 'txtErrorColor' | 'txtExamineColor' | 'txtDarkColor';

/**
 * Text and image are optional because a fallback look may lack them.
 */
export type StatusLook = {text?: TextKey; colour: ColourRole; image?: number};

/** The looks that orders and real-name applications share. */
export const STATUS_LOOKS = {
  pending: {text: 'page.Order_Status_Examine_Wait', colour: 'txtGrayColor', image: IMAGES.vq_order_wait},
  inReview: {text: 'page.Order_Status_Audit', colour: 'txtExamineColor', image: IMAGES.vq_order_examine},
  successful: {text: 'page.Common_Success', colour: 'txtSuccessColor', image: IMAGES.vq_status_success},
  failed: {text: 'page.Common_Fail', colour: 'txtErrorColor', image: IMAGES.vq_status_fail},
} satisfies Record<string, StatusLook>;
