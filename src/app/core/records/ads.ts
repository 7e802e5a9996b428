import { Switch } from './settings';

/** An advertisement of the country: a picture at the start, a panel on a page, a banner, or an article. */
export interface AdItem {
  id: string | number;
  status: Switch;
  /** The address of the page that shows it; without one it opens at the start. */
  showup_page?: string;
  url?: string;
  /** The wide picture of banners. */
  url_hor?: string;
  /** The picture of its button on the start page. */
  button?: string;
  /** The picture of the button that opens its panel. */
  url_button?: string;
  /** Where it leads; in the China edition without "china-". */
  path?: string;
  /** The article. */
  innerhtml?: string;
}
