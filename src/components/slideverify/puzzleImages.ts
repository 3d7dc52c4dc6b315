import {packImage} from '@/core/look/packImages';

export const getVerifyImg = (image: number) => packImage('verify', `slideverify${image}.jpg`);

export const getVerifySlideImg = (image: number) => packImage('verify', `slideverify${image}.png`);
