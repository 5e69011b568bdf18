/*
 * Creates one room per mounted component, exposes it through `ref` and closes it on unmount.
 * Listeners are copied after each render, so the room calls the latest ones without being
 * recreated.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useState } from 'react';
import type { VideoRoomServiceProps } from './types';
import { createVideoRoom } from './videoRoom.web';

export const VideoRoomService = ({ ref, ...events }: VideoRoomServiceProps) => {
  const [latest] = useState(() => ({ events }));
  const [room] = useState(() => createVideoRoom(() => latest.events));
  const follow = useEffectEvent(() => {
    latest.events = events;
  });
  useEffect(() => follow());
  useImperativeHandle(ref, () => room, [room]);
  useEffect(() => room.close, [room]);
  return null;
};
