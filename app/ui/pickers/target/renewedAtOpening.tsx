import { type ComponentType, useState } from 'react';

/** Gives a picker its state anew each time it opens, so that nothing is left of a choice that was called off. */
export const renewedAtOpening =
  <Props extends { visible: boolean }>(Picker: ComponentType<Props>) =>
  (props: Props) => {
    const { visible } = props;
    const [opening, setOpening] = useState({ visible, count: 0 });
    if (opening.visible !== visible) setOpening({ visible, count: opening.count + Number(visible) });
    return <Picker key={opening.count} {...props} />;
  };
