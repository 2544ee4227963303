// Currently unused. New popups use `Sheet`.

import type { ComponentType, ReactNode } from 'react';

interface PopupWrapProps {
  visible: boolean;
  children: ReactNode;
}

/** Mounts the content of a popup only while it is visible. */
export const PopupWrap = ({ visible, children }: PopupWrapProps) => (visible ? children : null);

/** Adds a `visible` prop to a popup, which unmounts it when false. True by default. */
export const withWrap =
  <Props extends object>(Popup: ComponentType<Props>) =>
  ({ visible = true, ...props }: Props & { visible?: boolean }) => (
    <PopupWrap visible={visible}>
      <Popup {...(props as Props)} />
    </PopupWrap>
  );
