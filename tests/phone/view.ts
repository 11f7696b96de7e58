export type Props = Record<string, unknown>;

/** A native view, as React Native's renderer creates it. */
export interface View {
  tag: number;
  name: string;
  props: Props;
  children: View[];
  /** React Native's reference to the view, which is passed back with its events. */
  instanceHandle: unknown;
}

export interface Size {
  width: number;
  height: number;
}

export interface Point {
  x: number;
  y: number;
}

export interface Frame extends Point, Size {}

export const EMPTY_FRAME: Frame = { x: 0, y: 0, width: 0, height: 0 };
export const middleOf = ({ x, y, width, height }: Frame): Point => ({
  x: x + width / 2,
  y: y + height / 2,
});

export const isText = ({ name }: View) => /^RCT.*Text$/.test(name);
export const isField = ({ name }: View) => name.includes('TextInput');
export const isModal = ({ name }: View) => name.endsWith('ModalHostView');
export const isScroller = ({ name }: View) => name.endsWith('ScrollView');

export const textOf = ({ props, children }: View): string =>
  String(props.text ?? children.map(textOf).join(''));

export const nameOf = (view: View) =>
  `"${view.props.testID ?? view.props.accessibilityLabel ?? textOf(view).slice(0, 60)}"`;

export const SIDES = ['Top', 'Right', 'Bottom', 'Left'] as const;

export const paddingsOf = (props: Props): number[] =>
  SIDES.map((side, index) => {
    const axis = index % 2 ? 'Horizontal' : 'Vertical';
    return Number(props[`padding${side}`] ?? props[`padding${axis}`] ?? props.padding ?? 0);
  });
