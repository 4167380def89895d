import { View } from 'react-native';
import { platformName } from '../../../platform/platform-name';
import { getVideoPlayer } from '../../../platform/video/player';
import { usePresence } from '../../context/presence';
import type { Attributes, BaseProps } from '../../types';
import { useBoundVideo } from '../bound-media';
import {
  backgroundStyles,
  borderStyles,
  getBorderRadius,
  getOpacity,
  shadowStyles,
  splitLayout,
} from '../object-styles';
import { BackgroundLayer } from '../Section/BackgroundLayer';
import { usePlayback } from './use-playback';
import { VideoCover } from './VideoCover';

/** Plays a video, by itself or after a tap on its thumbnail. On a covered screen nothing plays. */
export function VideoView(props: BaseProps) {
  const VideoPlayer = getVideoPlayer();
  const { topScreen } = usePresence();
  const { attributes = {}, layout } = props.object;
  const address = useAddress(props);
  const { phase, enter } = usePlayback(address, attributes.videoAutoPlay === true);
  if (!topScreen) return null;

  const { box, paddings } = splitLayout(layout);
  const frame = getFrame(attributes);
  const corners = { borderRadius: getBorderRadius(frame, true) };
  const isRunning = phase === 'loading' || phase === 'playing';
  return (
    <View style={[box, getOpacity(attributes)]}>
      <BackgroundLayer
        attributes={frame}
        border={borderStyles(frame)}
        style={{ ...shadowStyles(frame), backgroundColor: getFrameColor(frame) }}
      />
      <View style={[paddings, corners, { height: box.height, overflow: 'hidden' }]}>
        {isRunning && (
          <View
            style={[backgroundStyles(frame), { flex: 1, opacity: phase === 'playing' ? 1 : 0 }]}
          >
            <VideoPlayer
              address={address}
              isMuted={isMuted(attributes)}
              repeats={attributes.videoLoop === true}
              hasControls={attributes.videoControls !== false}
              resizeMode={attributes.imageResize ?? 'cover'}
              onLoad={() => enter('playing')}
              onError={() => enter('failed')}
            />
          </View>
        )}
        <VideoCover {...props} phase={phase} onPlay={() => enter('loading')} />
      </View>
    </View>
  );
}

function useAddress(props: BaseProps): string {
  const { videoType, videoURL } = props.object.attributes ?? {};
  const address = useBoundVideo(props)?.uri ?? videoURL;
  if (videoType !== 'url') throw new Error('uploaded videos not supported, yet');
  // The player finds nothing there, and says so.
  return typeof address === 'string' && address ? address : 'invalid_url';
}

/** What starts by itself must not be heard, nor what cannot be stopped. */
const isMuted = ({ videoMuted, videoAutoPlay, videoControls }: Attributes): boolean =>
  videoMuted === true || videoAutoPlay === true || videoControls === false;

/** On Android, videos keep square corners. */
const getFrame = (attributes: Attributes): Attributes =>
  platformName() === 'android' ? { ...attributes, borderRadius: 0 } : attributes;

function getFrameColor(attributes: Attributes) {
  const { backgroundColor = 'transparent' } = backgroundStyles(attributes);
  return backgroundColor === 'transparent' ? 'white' : backgroundColor;
}
