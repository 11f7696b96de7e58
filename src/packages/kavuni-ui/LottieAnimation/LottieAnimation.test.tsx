import { act, render, screen } from '@testing-library/react';
import { Animated } from 'react-native';
import { expect, test, vi } from 'vitest';
import saving from '#assets/animations/saving.json';
import success from '#assets/animations/success.json';
import { LottieAnimation } from './index.ts';

const htmlOf = (id: string) => screen.getByTestId(id).innerHTML;

test('draws the same frame for an animated progress value as for a fixed one', async () => {
  const progress = new Animated.Value(0);
  render(<LottieAnimation testID="moved" source={saving} progress={progress} />);
  render(<LottieAnimation testID="fixed" source={saving} progress={0.49} />);
  const pathsOf = (id: string) =>
    [...screen.getByTestId(id).querySelectorAll('path')].map((path) => path.getAttribute('d'));
  expect(pathsOf('moved')).not.toEqual(pathsOf('fixed'));
  await act(async () => progress.setValue(0.49));
  expect(pathsOf('moved')).toEqual(pathsOf('fixed'));
});

test('calls onFinish once when an animation without a loop has finished', async () => {
  const onFinish = vi.fn();
  render(
    <LottieAnimation testID="once" source={success} autoPlay loop={false} onFinish={onFinish} />,
  );
  expect(htmlOf('once')).toContain('<svg');
  expect(onFinish).not.toHaveBeenCalled();
  await vi.waitFor(() => expect(onFinish).toHaveBeenCalledTimes(1));
});
