/*
 * Puts 16 of spacing between and around the items in the shared column.
 */
import { StyleSheet } from 'react-native';
import { column } from '@/ui/screen/screenSize';

export const goodsList = StyleSheet.create({ content: { ...column, gap: 16, padding: 16 } });
