import {StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {THEME_PALETTES} from '@/core/look/palettes';
import {BaseScreen} from '@/core/navigation/BaseScreen';

/** What a route shows that has no screen of its own in the route table. */
export class EmptyScreen extends BaseScreen {
  protected hasBackButton = true;

  render() {
    const {theme} = this.props;
    return (
      <View style={[styles.page, {backgroundColor: THEME_PALETTES[theme].bgColor}]}>
        <NavBar theme={theme} left={this.hasBackButton ? undefined : true} />
      </View>
    );
  }
}

export class EmptyTab extends EmptyScreen {
  protected hasBackButton = false;
}

const styles = StyleSheet.create({page: {flex: 1}});
