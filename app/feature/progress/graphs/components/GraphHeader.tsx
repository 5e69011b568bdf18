import type { ReactNode } from 'react';
import { useDispatch } from 'react-redux';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { dropDownMenuData } from '@/feature/progress/graphs/menus';
import type { Graph } from '@/feature/progress/graphs/types';
import { openHealthDataGraph } from '@/feature/progress/healthSync/actions';
import { HeaderDropdownTitle } from '@/ui/menus/header/HeaderDropdownTitle';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

type Props = {
  /** The name of the graph. `undefined` if no graph is selected, such as after a switch to another client. */
  title?: string;
  /** The current graph. The menu lists the graphs of the same group. */
  graph: Graph;
  /** Creates the action that opens another graph of the menu. */
  openGraph: (graph: Graph) => Action;
  headerRight?: ReactNode;
};

/** A header with the graph's name. A press on the name opens a menu of other graphs. */
export const GraphHeader = ({ title = strings.graphView.open, graph, openGraph, headerRight }: Props) => {
  const dispatch = useDispatch();
  return (
    <Header
      {...buildHeaderProps({
        headerTitle: (
          <HeaderDropdownTitle
            alignCenter
            data={dropDownMenuData(graph)}
            onPress={(item) =>
              dispatch('healthData' in item ? openHealthDataGraph(item.healthData) : openGraph(item.graph))
            }
            title={title}
          />
        ),
        headerTitleReplaceable: false,
        headerLeft: <CloseButton />,
        headerRight,
      })}
    />
  );
};
