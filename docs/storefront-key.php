<?php
/**
 * Plugin Name: Key for the storefront app
 * Description: Adds the user "Storefront app", who may see products, categories and tags and nothing else. Make the app's REST API key for this user.
 */
register_activation_hook( __FILE__, function () {
	// To let the app list the shop's coupons, add 'read_private_shop_coupons' => true, and activate the plugin again. Anybody can read their codes then.
	remove_role( 'storefront' );
	add_role( 'storefront', 'Storefront app', array( 'read_private_products' => true, 'manage_product_terms' => true ) );
	if ( ! username_exists( 'storefront' ) ) {
		wp_insert_user( array( 'user_login' => 'storefront', 'first_name' => 'Storefront', 'last_name' => 'app', 'user_pass' => wp_generate_password( 40 ), 'role' => 'storefront' ) );
	}
} );

// Where the files of a product lie is for its buyers, and not every web server locks that folder.
foreach ( array( 'product', 'product_variation' ) as $kind ) {
	add_filter( "woocommerce_rest_prepare_{$kind}_object", function ( $answer ) {
		if ( ! current_user_can( 'edit_products' ) ) {
			$answer->data['downloads'] = array();
		}
		return $answer;
	} );
}
