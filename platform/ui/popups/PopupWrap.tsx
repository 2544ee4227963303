// Nothing uses it at present: new popups take `Sheet`.

import type { ComponentType, ReactNode } from 'react';

interface PopupWrapProps {
  visible: boolean;
  children: ReactNode;
}

/** Around the content of one popup, which exists only while it shows. */
export const PopupWrap = ({ visible, children }: PopupWrapProps) => (visible ? children : null);

/** The same around a component, shown unless `visible` says otherwise. */
export const withWrap =
  <Props extends object>(Popup: ComponentType<Props>) =>
  ({ visible = true, ...props }: Props & { visible?: boolean }) => (
    <PopupWrap visible={visible}>
      <Popup {...(props as Props)} />
    </PopupWrap>
  );
