/** The launcher icons beside the brand's: what each system calls them, and their pictures in `assets/img/appIcons`. */
export const ALTERNATE_ICONS = [
  {android: 'icon1', ios: 'icon_one', picture: 'ic_caculator'},
  {android: 'icon2', ios: 'icon_two', picture: 'ic_video'},
  {android: 'icon3', ios: 'icon_three', picture: 'ic_social'},
  {android: 'icon4', ios: 'icon_four', picture: 'ic_translate'},
  {android: 'icon5', ios: 'icon_five', picture: 'ic_clock'},
  {android: 'icon6', ios: 'icon_six', picture: 'ic_browser'},
  {android: 'icon7', ios: 'icon_seven', picture: 'ic_store'},
  {android: 'icon8', ios: 'icon_eight', picture: 'ic_calendar'},
  {android: 'icon9', ios: 'icon_nine', picture: 'ic_ride'},
  {android: 'icon10', ios: 'icon_ten', picture: 'ic_camera'},
];

/** On Android each icon is an alias of the main activity, the brand's too, whose key is the empty text. */
export const aliasOf = (key: string) => `MainActivity${key.replace(/^i/, 'I') || 'Brand'}`;

export type IconSwitch = {
  /** Takes this system's name of an icon, or the empty text for the brand's. False when the system cannot switch. */
  changeAppIcon(key: string): Promise<boolean>;
};
