// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { VideoPlayerProps } from '../../../platform/video/types';
import { link, openApp, screen } from '../../shell/fixtures/open-app';
import type { Attributes, LayoutNode } from '../../types';

/** What the player was last asked to play; nothing while there is none. */
let player: VideoPlayerProps | undefined;
vi.mock('../../../platform/video/player', async () => {
  const { useEffect } = await import('react');
  const Player = (props: VideoPlayerProps) => {
    useEffect(() => {
      player = props;
      return () => {
        player = undefined;
      };
    });
    return null;
  };
  return { getVideoPlayer: () => Player };
});
vi.mock('../ImageView/LoadingPicture', () => ({
  LoadingPicture: ({ source }: { source: string }) => <img alt="" src={source} />,
}));

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

const address = 'https://plates.test/grill.mp4';
const placeholder = { options: { placeholderImageEnabled: true, placeholderImage: 'lost.png' } };

async function openVideo(attributes: Attributes) {
  const video: LayoutNode = {
    id: 'video',
    type: 'video',
    attributes: { videoType: 'url', videoURL: address, ...attributes },
  };
  const { top, tap, goBack } = await openApp([screen('home', video, link('map')), screen('map')]);
  const button = () =>
    top().querySelector<HTMLElement>('[aria-label="Play the video"]:not([aria-disabled="true"])');
  return {
    tap,
    goBack,
    isLoading: () => top().querySelector('[aria-label="Loading"]') !== null,
    hasPlayButton: () => button() !== null,
    pictures: () => [...top().querySelectorAll('img')].map(({ src }) => src),
    play: () => act(async () => button()?.click()),
    load: () => act(async () => player?.onLoad()),
    fail: () => act(async () => player?.onError()),
  };
}

describe('a video', () => {
  it('plays after a tap on its thumbnail, and rests while another screen covers it', async () => {
    const video = await openVideo({ videoAutoPlay: false });
    expect(player).toBeUndefined();
    await video.play();
    expect(player).toMatchObject({ address, isMuted: false, hasControls: true });
    expect([video.isLoading(), video.hasPlayButton()]).toEqual([true, false]);
    await video.load();
    expect(video.isLoading()).toBe(false);
    await video.tap('to map');
    expect(player).toBeUndefined();
    await video.goBack();
    expect(player).toMatchObject({ address });
  });

  it.each([
    ['that starts by itself', { videoAutoPlay: true, videoMuted: false }],
    ['that cannot be stopped', { videoAutoPlay: false, videoControls: false }],
  ])('%s is not heard', async (_, attributes) => {
    const video = await openVideo(attributes);
    await video.play();
    expect(player).toMatchObject({ isMuted: true });
  });

  it('gives way to its placeholder when it fails', async () => {
    const video = await openVideo({ videoAutoPlay: true, videoBinding: placeholder });
    await video.fail();
    expect(player).toBeUndefined();
    expect(video.pictures()).toEqual([expect.stringContaining('lost.png')]);
  });

  it('without a placeholder can be tried again when it fails', async () => {
    const video = await openVideo({ videoAutoPlay: false });
    await video.play();
    await video.fail();
    expect(video.hasPlayButton()).toBe(true);
    await video.play();
    expect(player).toMatchObject({ address });
  });

  it('that nobody said how to start is an empty frame', async () => {
    const video = await openVideo({});
    expect([player, video.isLoading(), video.hasPlayButton()]).toEqual([undefined, false, false]);
  });
});
