import { act, fireEvent, screen } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { renderRouter } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { api } from '@/core/client';
import { openAddress } from '@/platform/open';
import { VideoGuideRow } from './VideoGuideRow';

jest.mock('@/platform/open', () => ({ openAddress: jest.fn(async () => {}) }));

test('a guide that comes late doesn’t cover the page that the user has opened since', async () => {
  let answer = (_: unknown) => {};
  jest.spyOn(api, 'get').mockImplementation(() => new Promise((resolve) => (answer = resolve)));
  renderRouter({
    _layout: () => <Stack />,
    index: () => <VideoGuideRow />,
    profile: () => <Text>next</Text>,
  });
  const tap = () => act(async () => fireEvent.press(screen.getByText('راهنمای ویدیویی')));
  const come = () => act(async () => answer({ count: 2, url: '/guide' }));
  await tap();
  act(() => router.push('/profile'));
  await come();
  expect(openAddress).not.toHaveBeenCalled();

  act(() => router.back());
  await tap();
  await come();
  expect(openAddress).toHaveBeenCalledTimes(1);
});
