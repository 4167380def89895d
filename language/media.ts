import { bindingTypes, objectTypes } from '../runtime/constants';
import type { FormBinding } from '../runtime/types';
import type { ObjectSource } from './define';
import { type ObjectSettings, object } from './objects';
import { pictureOf } from './pictures';
import { Chain } from './sources';
import { asPiece, bound } from './values';

interface WebPage extends ObjectSettings {
  /** What a screen reader calls the page. */
  name: string;
  /** An address as people type it, or the value that holds one. */
  address: string | Chain;
}

/** A web page inside the screen. Its `layout` says how high it is. */
export const webPage = ({ address, ...settings }: WebPage): ObjectSource =>
  object(objectTypes.WEB_VIEW, { uri: asPiece(address), ...settings });

/** The picture or the document that somebody has uploaded into a field of a record, as a page. */
export const uploadedPage = ({
  upload,
  ...settings
}: Omit<WebPage, 'address'> & { upload: Chain }): ObjectSource => ({
  ...object(objectTypes.WEB_VIEW, settings),
  dataBinding: {
    ...bound({ ...upload.field('url'), isUploadURL: true }),
    bindingType: bindingTypes.SET_URI,
  } as FormBinding,
});

interface Video extends ObjectSettings {
  address: string | Chain;
  /** An address, or the field of a record that holds the picture. */
  thumbnail?: string | Chain;
  /** Without a sound, and without a thumbnail. Otherwise a tap on the thumbnail starts it. */
  startsItself?: boolean;
  isRepeated?: boolean;
  isMuted?: boolean;
  /** Without them the video has no sound either. */
  hasControls?: boolean;
}

/** A video. Phones alone play it. Its `layout` says how high it is. */
export const video = ({
  address,
  thumbnail,
  startsItself = false,
  isRepeated = false,
  isMuted = false,
  hasControls = true,
  ...settings
}: Video): ObjectSource =>
  object(objectTypes.VIDEO, {
    videoType: 'url',
    videoURL: asPiece(address),
    ...(thumbnail instanceof Chain
      ? { imageBinding: pictureOf(thumbnail) }
      : { imageType: 'url', imageURL: thumbnail }),
    videoAutoPlay: startsItself,
    videoLoop: isRepeated,
    videoMuted: isMuted,
    videoControls: hasControls,
    ...settings,
  });
