import { act, render, screen } from '@testing-library/react';
import { Animated } from 'react-native';
import { expect, test, vi } from 'vitest';
import saving from '#assets/animations/saving.json';
import success from '#assets/animations/success.json';
import { LottieAnimation } from './index.ts';

const drawing = (id: string) => screen.getByTestId(id).innerHTML;

test('an animated value moves the drawing, and equal progress draws the same', async () => {
  const progress = new Animated.Value(0);
  render(<LottieAnimation testID="moved" source={saving} progress={progress} />);
  render(<LottieAnimation testID="fixed" source={saving} progress={0.49} />);
  const paths = (id: string) =>
    [...screen.getByTestId(id).querySelectorAll('path')].map((path) => path.getAttribute('d'));
  expect(paths('moved')).not.toEqual(paths('fixed'));
  await act(async () => progress.setValue(0.49));
  expect(paths('moved')).toEqual(paths('fixed'));
});

test('tells once when it has played to its end', async () => {
  const onFinish = vi.fn();
  render(
    <LottieAnimation testID="once" source={success} autoPlay loop={false} onFinish={onFinish} />,
  );
  expect(drawing('once')).toContain('<svg');
  expect(onFinish).not.toHaveBeenCalled();
  await vi.waitFor(() => expect(onFinish).toHaveBeenCalledTimes(1));
});
